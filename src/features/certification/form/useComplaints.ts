import { computed, ref } from 'vue'
import { useFormUploads } from '@/features/pictures/upload/form-uploads'
import { stopWith } from '@/hooks/command/step'
import type { Complaints } from '@/utils/rules'

/** What is wrong with a form. It shows under the fields from the first try to send it. */
export function useComplaints(find: () => Complaints) {
  const wasTried = ref(false)
  const findUploadComplaint = useFormUploads()

  /** Within a command: ends it with the first complaint. */
  function demandValid() {
    const unfinished = findUploadComplaint()
    if (unfinished) stopWith(unfinished)
    wasTried.value = true
    const [first] = Object.values(find())
    if (first) stopWith(first)
  }

  return { complaints: computed(() => (wasTried.value ? find() : {})), demandValid }
}
