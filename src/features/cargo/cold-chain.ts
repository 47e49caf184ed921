import { queryVehicleTransportLicense } from '@/api/cargo/vehicles'
import { asText, isSameCode } from '@/utils/text'

/** A driver, as the picker or as a form spells their vehicle. */
type WithVehicle = Partial<Record<'plateNo' | 'plateColor' | 'vehiclePlateNo' | 'vehiclePlateColor', string>>

function plateOf(driver: WithVehicle) {
  const color = asText(driver.plateColor ?? driver.vehiclePlateColor)
  return {
    plateNo: asText(driver.plateNo || driver.vehiclePlateNo),
    ...(color && { plateColor: Number(color) }),
  }
}

/** For each driver, whether their vehicle is known to be unfit for goods that need cooling. In doubt it isn't. */
export async function checkDriversNonColdChain(drivers: WithVehicle[], tempCtrlRangeType?: number | string) {
  const plates = drivers.map(plateOf)
  const queryList = plates.filter(({ plateNo }) => plateNo)
  if (!Number(tempCtrlRangeType) || !queryList.length) return plates.map(() => false)

  const answer = await queryVehicleTransportLicense({ queryList }).catch((error: unknown) =>
    console.error('查询车辆冷链资质失败:', error),
  )
  return plates.map(({ plateNo, plateColor }) => {
    const vehicle = answer?.model?.find(
      known =>
        isSameCode(known.plateNo, plateNo) &&
        (plateColor === undefined || isSameCode(known.plateColor, plateColor)),
    )
    return vehicle?.isColdChain === false
  })
}
