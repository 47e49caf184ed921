import { parseRecord } from '@/utils/json'

/** The service sends these two parts of a task now as records, now as JSON text. */
interface TaskConfig<Condition, Reward> {
  extTaskCondition?: Condition | string
  extRewardConfig?: Reward | string
}

function recordOf<Fields extends object>(name: string, value?: Fields | string): Partial<Fields> {
  if (typeof value !== 'string') return value ?? {}
  const record = parseRecord<Fields>(value)
  if (value && !record) console.error(`解析 ${name} 失败:`, value)
  return record ?? {}
}

/** What a task asks for and what it gives. A part that is missing or can't be read is empty. */
export const readTaskConfig = <Condition extends object, Reward extends object>(
  task: TaskConfig<Condition, Reward>,
) => ({
  condition: recordOf<Condition>('extTaskCondition', task.extTaskCondition),
  reward: recordOf<Reward>('extRewardConfig', task.extRewardConfig),
})
