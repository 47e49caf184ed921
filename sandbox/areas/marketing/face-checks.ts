import { randomUUID } from 'node:crypto'
import { area, type Call } from '../../area'
import type { Person } from '../../people/people'

export interface FaceCheck {
  person: Person
  /** Missing until the person has shown their face. */
  hasPassed?: boolean
}

/** The face checks of the campaigns, by serial number, the oldest first. */
export const faceChecks = area({ seed: () => new Map<string, FaceCheck>() })

export function startFaceCheck({ of, outsideUrl }: Pick<Call<unknown>, 'of' | 'outsideUrl'>, person: Person) {
  const serialNumber = randomUUID()
  const faceCheck: FaceCheck = { person }
  of(faceChecks).set(serialNumber, faceCheck)
  const faceVerifyUrl = `${outsideUrl}/h5/face-check?token=live-${person.userId}&serialNumber=${serialNumber}`
  return { faceCheck, faceVerifyUrl }
}

/** As the platform tells it: 1 passed, 0 failed, 2 not decided. */
export const backResultOf = (check?: FaceCheck) =>
  check?.hasPassed === undefined ? 2 : Number(check.hasPassed)
