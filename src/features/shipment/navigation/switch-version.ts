import { clearShipmentDraft } from '../draft/shipment-draft'
import { getStoredShipmentVersion, setStoredShipmentVersion, type ShipmentVersion } from './version'

/** What was filled in for one version is nothing to the other. */
export function switchShipmentVersion(version: ShipmentVersion) {
  if ((getStoredShipmentVersion() ?? 'professional') !== version) clearShipmentDraft()
  setStoredShipmentVersion(version)
}
