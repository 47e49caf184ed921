// The user is told things in one way. Plain JavaScript: the linter loads it as it stands.

const VANT_NOTICE =
  /^(?:show|close|set|reset|allowMultiple)\w*(?:Toast|Notify|Dialog)|^(?:Toast|Notify|Dialog)$/
const TOAST_VIEW = 'src/components/floating/PhoneNotices.vue'

/** Why the file may not import this name, or undefined when it may. The file is named from the project's root. */
export function secondWayToTell(file, source, name) {
  if (/^vant(\/|$)/.test(source) && (VANT_NOTICE.test(name) || /\/(toast|notify|dialog)\b/.test(source)))
    return 'Tell the user with `toast` of src/kit/toast, and ask them with `useGlobalMessageStore`.'
  if (name === 'shownToast' && file !== TOAST_VIEW && !file.endsWith('.test.ts'))
    return 'Only its view and tests look at the toast that shows: use `toast`.'
  return undefined
}
