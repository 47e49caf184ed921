/** Numbers and texts from the services, made comparable; '' for nothing. */
export const asText = (value: unknown) => String(value ?? '').trim()
