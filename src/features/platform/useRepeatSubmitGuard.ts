import { queryPlatformParameterList } from '@/api/platform/platform-parameters'
import { PlatformCode } from '@/configs/business-enums'
import { toast } from '@/kit/toast'
import { useGlobalMessageStore } from '@/store/global-message'

type FormValues = Record<string, unknown>

export interface WatchedField {
  key: string
  /** The form in which two values compare. */
  normalize?: (value: unknown, data: FormValues) => unknown
}

const STRICTNESS = '260114'
const STRICT = '10'

/** Whether an unchanged form is refused; else the user is asked. The setting holds for all forms. */
let isStrict = true

async function refreshStrictness() {
  try {
    const { model } = await queryPlatformParameterList({
      platformCode: PlatformCode.ORCH,
      paraCodeList: [STRICTNESS],
    })
    const value = model?.[0]?.paraValue
    if (value) isStrict = value === STRICT
  } catch (error) {
    console.error('获取平台参数失败:', error)
  }
}

/** Keeps a form from being sent with what the platform has already. */
export function useRepeatSubmitGuard({ fields = [] }: { fields?: WatchedField[] } = {}) {
  let watched = fields
  let origin = new Map<string, unknown>()

  function read(data: FormValues) {
    return new Map(
      watched.map(({ key, normalize }) => {
        const value = normalize ? normalize(data[key], data) : (data[key] ?? '')
        return [key, typeof value === 'object' ? JSON.stringify(value) : value]
      }),
    )
  }

  /** What the platform has. */
  function setOriginData(data: FormValues) {
    void refreshStrictness()
    origin = read(data)
  }

  function isUnchanged(data: FormValues) {
    const current = read(data)
    return origin.size > 0 && [...origin].every(([key, value]) => current.get(key) === value)
  }

  /** False when the submission stops here. A form that nobody has told about the platform's data may go. */
  async function checkBeforeSubmit(data: FormValues): Promise<boolean> {
    if (!isUnchanged(data)) return true
    if (isStrict) {
      toast.show('本次上传内容与现有数据一致，请勿重复提交')
      return false
    }
    return useGlobalMessageStore().isConfirmed({
      title: '提示',
      msg: '本次上传内容与现有数据一致，是否重复提交？',
      confirmButtonText: '确认提交',
      cancelButtonText: '我再想想',
    })
  }

  return {
    setFieldsList: (list: WatchedField[]) => void (watched = list),
    setOriginData,
    checkBeforeSubmit,
  }
}
