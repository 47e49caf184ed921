import { platformPar } from '@/api/platform/platform-parameters'

/** One setting of the platform; null when it has none, or it can't be had. */
export async function getPlatformParamValue(
  code: string,
  { platformCode }: { platformCode?: string } = {},
): Promise<string | null> {
  try {
    const { model } = await platformPar({ platformCode, paraCodeList: [code] })
    return model?.[0]?.paraValue ?? null
  } catch (error) {
    console.error('获取平台参数异常:', error)
    return null
  }
}
