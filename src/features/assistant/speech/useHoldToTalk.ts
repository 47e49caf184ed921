import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { keptImport } from '@/async/kept-import'
import { ensureMicrophonePermission } from '@/features/platform/phone-permissions'
import { toast } from '@/kit/toast'
import { reasonOf } from '@/utils/failure'
import { confirmPermissionExplanation } from '../permission-explanation'

/** In px. A finger that has moved up further calls the recording off. */
const CANCEL_DISTANCE = 40

const loadSession = keptImport(() => import('./speech-session'))

interface Press {
  y: number
  release: () => void
  life: AbortController
}

/** From a finger that goes down to the words that were said. */
export function useHoldToTalk(onWords: (text: string) => void) {
  const phase = ref<'rest' | 'asking' | 'recording' | 'recognizing'>('rest')
  const isCancelling = ref(false)
  const current = shallowRef<Press>()

  const label = computed(() => {
    if (phase.value === 'recording') return isCancelling.value ? '松手取消发送' : '松手发送，上移取消'
    return phase.value === 'recognizing' ? '语音识别中…' : '按住说话'
  })

  async function press(y = 0) {
    if (current.value) return
    const life = new AbortController()
    const released = new Promise<void>(release => (current.value = { y, release, life }))
    phase.value = 'asking'
    try {
      if (!(await confirmPermissionExplanation('microphone')) || !(await ensureMicrophonePermission())) return
      const { runSpeechSession } = await loadSession().catch(() =>
        Promise.reject(new Error('录音启动失败，请重试')),
      )
      if (life.signal.aborted) return
      phase.value = 'recording'
      onWords(await runSpeechSession(released, life.signal))
    } catch (failure) {
      if (!life.signal.aborted) toast.show(reasonOf(failure, '语音发送失败'))
    } finally {
      if (!life.signal.aborted) cancel()
    }
  }

  function move(y: number) {
    if (phase.value === 'recording') isCancelling.value = current.value!.y - y > CANCEL_DISTANCE
  }

  /** If the finger is lifted before the microphone is allowed, nothing is recorded. */
  function release() {
    if (phase.value === 'asking' || isCancelling.value) return cancel()
    if (phase.value !== 'recording') return
    phase.value = 'recognizing'
    current.value?.release()
  }

  /** The touch was interrupted. Speech that is already being recognised isn't cancelled. */
  function interrupt() {
    if (phase.value !== 'recognizing') cancel()
  }

  function cancel() {
    current.value?.life.abort()
    current.value?.release()
    current.value = undefined
    phase.value = 'rest'
    isCancelling.value = false
  }
  onScopeDispose(cancel)

  /** Fetches the recorder's code, so that the first words aren't lost to it. */
  const prepare = () => void loadSession().catch(() => {})

  return { prepare, phase, isCancelling, label, press, move, release, interrupt, cancel }
}

export type HoldToTalk = ReturnType<typeof useHoldToTalk>
