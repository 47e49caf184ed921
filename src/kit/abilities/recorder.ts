export interface RecordingOptions {
  sampleRate: number
  /** In ms. After that the microphone is let go, and what was heard waits. */
  longest: number
}

export interface Recording {
  /** Lets the microphone go at once. */
  stop: () => void
  /** Once it has stopped: one channel of 16-bit PCM, little end first. Empty when nothing was heard. */
  read: () => Promise<Uint8Array<ArrayBuffer>>
}

/** Rejects with the browser's own error, whose name tells why. */
export async function startRecording({ sampleRate, longest }: RecordingOptions): Promise<Recording> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } })
  const release = () => stream.getTracks().forEach(track => track.stop())
  try {
    const recorder = new MediaRecorder(stream)
    const recorded = new Promise<Blob>(resolve =>
      recorder.addEventListener('dataavailable', ({ data }) => resolve(data)),
    )
    recorder.start()
    const clock = setTimeout(stop, longest)
    function stop() {
      clearTimeout(clock)
      recorder.stop()
      release()
    }
    return { stop, read: async () => toPcm(await samplesOf(await recorded, sampleRate)) }
  } catch (error) {
    release()
    throw error
  }
}

/** Decoding resamples to the rate of its context. A recording of a moment has too little in it to be decoded. */
async function samplesOf(recorded: Blob, sampleRate: number) {
  const context = new OfflineAudioContext(1, 1, sampleRate)
  const sound = await context.decodeAudioData(await recorded.arrayBuffer()).catch(() => undefined)
  return sound?.getChannelData(0) ?? new Float32Array()
}

function toPcm(samples: Float32Array) {
  const pcm = new DataView(new ArrayBuffer(samples.length * 2))
  samples.forEach((sample, index) =>
    pcm.setInt16(index * 2, Math.max(-1, Math.min(1, sample)) * 0x7fff, true),
  )
  return new Uint8Array(pcm.buffer)
}
