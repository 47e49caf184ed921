import type { NamedPart } from '@/hooks/command/shared-form'
import { pick } from '@/utils/records'

/** The fence around one stop of a line. People set them one by one, and the platform takes all at once. */
export const fencePart = <Form, Stop extends { radiusKm: string }>(
  title: string,
  stopOf: (form: Form) => Stop,
  isOn: keyof Stop,
): NamedPart<Form> => ({
  label: `${title}围栏`,
  read: form => [Number(stopOf(form).radiusKm), stopOf(form)[isOn]],
  show: form => `${stopOf(form).radiusKm}KM`,
  take: (form, stored) => void Object.assign(stopOf(form), pick(stopOf(stored), 'radiusKm', isOn)),
})
