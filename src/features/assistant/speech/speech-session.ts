import { SAMPLE_RATE, transcribe } from '@/api/assistant/speech'
import { startRecording } from '@/kit/abilities/recorder'
import { reasonOf } from '@/utils/failure'

const LONGEST_RECORDING = 60_000

/** By the browser's name for an error, or its words. */
const RECORDER_ERRORS: [RegExp, string][] = [
  [/NotAllowed|Security|permission|denied/i, '麦克风权限未开启，请到系统设置中允许本应用使用麦克风'],
  [/NotSupported|unsupported/i, '当前设备不支持 PCM 录音格式'],
  [/NotReadable|busy/i, '麦克风正在被其他功能占用'],
]

const recorderErrorMessage = (error: unknown) =>
  RECORDER_ERRORS.find(([fits]) => fits.test(String(error)))?.[1] ?? reasonOf(error, '录音启动失败，请重试')

/** Records from now until `released`, and gives the words. `signal` ends it at any point, and it rejects. */
export async function runSpeechSession(released: Promise<void>, signal: AbortSignal) {
  const recording = await startRecording({ sampleRate: SAMPLE_RATE, longest: LONGEST_RECORDING }).catch(
    (cause: unknown) => Promise.reject(new Error(recorderErrorMessage(cause), { cause })),
  )
  await released
  recording.stop()
  signal.throwIfAborted()
  const audio = await recording.read()
  if (!audio.length) throw new Error('未采集到有效录音，请按住说话后再松手')
  return transcribe(audio, signal)
}
