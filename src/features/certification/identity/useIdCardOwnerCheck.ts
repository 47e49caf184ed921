import { checkIdCardOfCurrentUser } from '@/api/account/real-names'
import { useFieldCheck } from '@/hooks/useFieldCheck'
import { VALIDATION_PATTERNS } from '@/utils/validation'

/** Tells whether the ID number that is entered is the user's own. */
export const useIdCardOwnerCheck = (idCardNo: () => string, note: (isOwn: boolean | undefined) => void) =>
  useFieldCheck(
    idCardNo,
    idCardNum => VALIDATION_PATTERNS.idNumber.test(idCardNum) && checkIdCardOfCurrentUser({ idCardNum }),
    ({ model }) => note(model?.checkIdCardCurryLoginUserFlag),
  )
