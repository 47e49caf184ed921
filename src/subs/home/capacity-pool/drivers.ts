/*
 * Derives from a driver's record the registration, key, name and coordinate that lists and maps
 * show, and turns a search text into the field to search by.
 */
import type { CapacityDriver } from '@/api/tracks/pool'
import { codes } from '@/configs/codes'
import { isSameCode, joined } from '@/utils/text'
import { parseMapCoord } from './positions'

export const Registration = codes({ DONE: ['11', '已注册', 'success'], NONE: ['21', '未注册', 'quiet'] })

/**
 * Any status but that of `DONE` counts as not registered, a missing one included.
 */
export const registrationOf = ({ loginStatus }: CapacityDriver) =>
  isSameCode(loginStatus, Registration.DONE) ? Registration.DONE : Registration.NONE

/**
 * Without an id, phone number and name stand in for it, so two such drivers who share both have
 * the same key.
 */
export const driverKeyOf = ({ driverId, driverPhoneNumber = '', driverName = '' }: CapacityDriver) =>
  driverId || `${driverPhoneNumber}_${driverName}`

export const nameOf = ({ driverName, driverPhoneNumber }: CapacityDriver) =>
  joined('/', driverName, driverPhoneNumber) || '--'

export const readDriverCoordinate = ({ longitude, latitude }: CapacityDriver) =>
  parseMapCoord(longitude, latitude)

/** Digits are a phone number, even a part of one; all else is a name. */
export const driverSearchOf = (text: string) =>
  text ? (/^\d+$/.test(text) ? { driverPhoneNumber: text } : { driverName: text }) : {}
