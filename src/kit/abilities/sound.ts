/** Plays once; the function that comes back stops it. A phone that can't or won't play stays silent. */
export function playSound(url: string, ended = () => {}) {
  const audio = new Audio(url)
  for (const end of ['ended', 'error']) audio.addEventListener(end, ended)
  audio.play().catch(ended)
  return () => audio.pause()
}

/** A browser hides the microphone from a page that hasn't come over https. */
export const canRecord = () => Boolean(navigator.mediaDevices) && 'MediaRecorder' in window
