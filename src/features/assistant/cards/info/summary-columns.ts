/*
 * Sorts a query's vehicles into three fixed transport columns, each with a count and with the risk
 * that a vehicle's alert text names.
 */
import type { QuerySummary, StatusCount, VehiclePreview } from '@/api/assistant/card-types'
import { asText } from '@/utils/text'
import { recordsIn } from '../card-data'
import { riskNamedIn } from '../risk'

const COLUMNS = [
  { key: 'not_departed', label: '未发车', statuses: ['not_departed'] },
  { key: 'in_transit', label: '运输中', statuses: ['in_transit', 'loaded'] },
  { key: 'completed', label: '已完成', statuses: ['completed'] },
]

export const summaryColumns = ({ statusCounts, vehiclesPreview }: QuerySummary = {}) =>
  COLUMNS.map(({ key, label, statuses }) => {
    // Loaded vehicles join those in transit. A vehicle with no status, or one that no column
    // lists, is left out.
    const vehicles = recordsIn<VehiclePreview>(vehiclesPreview)
      .filter(({ status = '' }) => statuses.includes(status))
      .map(({ plateNo, driverName, alertText }) => ({
        plateNo,
        driverName,
        risk: riskNamedIn(asText(alertText)),
      }))
    const counted = recordsIn<StatusCount>(statusCounts).find(({ status }) => status === key)
    // A missing, zero or unreadable count gives way to the number of vehicles found here.
    return { key, label, count: Number(counted?.count) || vehicles.length, vehicles }
  })
