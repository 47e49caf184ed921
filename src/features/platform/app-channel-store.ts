import { readNativeChannel } from '@/utils/phone/app-channel'
import { defineStore } from 'pinia'
import { ref } from 'vue'

/** The distribution channel; one that was learned once stays known. */
export const useAppChannelStore = defineStore(
  'app-channel',
  () => {
    const channel = ref('')
    const getChannel = () => channel.value

    function initFromNative() {
      setChannel(readNativeChannel())
      return channel.value
    }

    return { channel, getChannel, setChannel, initFromNative }
  },
  { persist: true },
)

/** A patch is stored at once: what follows in the same turn reads the channel from the storage. */
function setChannel(given: string): void {
  const channel = given.trim()
  if (channel) useAppChannelStore().$patch({ channel })
}
