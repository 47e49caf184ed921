// How a user has arranged a search form: one file in the object storage, which the asset host shows.
import { settings } from '@/configs/settings'
import { request } from '@/kit/network'
import { presignUpload } from '../pictures/storage'

export interface SearchFormFieldSetting {
  key: string
  visible: boolean
  /** From 1. */
  order: number
}

export interface SearchFormConfigFile {
  fields: SearchFormFieldSetting[]
  /** In ms. */
  modifyTime: number
  version: number
}

export interface SearchFormOwner {
  userId: string
  formKey: string
}

const FOLDER = 'shipper-app/search-form-config'
const CONTENT_TYPE = 'application/octet-stream'
/**
 * An environment without an entry reads from `/dev`; `uat` reads from `/uat/rdk/platformResource`
 * on the asset host.
 */
const ENVIRONMENT_FOLDERS: Record<string, string | undefined> = { prod: '', uat: '/uat' }
/** Neither host has any business with the login. */
const context = { anonymous: true }

const isSuccess = (status: number) => status >= 200 && status < 300

/**
 * Reading and uploading both take the name from here, so a change would leave files already stored
 * under the old name unfound. User `7` with form `list` gives `7_list_form-config.json`.
 */
const buildSearchFormFileName = ({ userId, formKey }: SearchFormOwner) =>
  `${encodeURIComponent(userId)}_${encodeURIComponent(formKey)}_form-config.json`

/**
 * `value ?? {}` lets null and undefined fail the checks instead of throwing. An empty `fields`
 * list counts as invalid too.
 */
export function isValidSearchFormFile(value: unknown): value is SearchFormConfigFile {
  const { fields, modifyTime, version } = (value ?? {}) as Partial<SearchFormConfigFile>
  return (
    Array.isArray(fields) &&
    fields.length > 0 &&
    typeof modifyTime === 'number' &&
    typeof version === 'number'
  )
}

/** Null when there is none. */
export async function querySearchFormConfig(owner: SearchFormOwner, environment: string) {
  const base = `${settings.assetHost}${ENVIRONMENT_FOLDERS[environment] ?? '/dev'}/rdk/platformResource`
  // The current time makes the address differ from one read to the next, so a cached older file
  // isn't returned after an upload.
  const url = `${base}/${FOLDER}/${buildSearchFormFileName(owner)}?v=${Date.now()}`
  const { status, data } = await request({ url, context })
  // Has to come before the success check, which would turn a user without a stored file into an
  // error.
  if (status === 404) return null
  if (!isSuccess(status)) throw new Error(`查询搜索表单配置失败（HTTP ${status}）`)
  // Content of the wrong shape is treated like a missing file, so callers see an error just for a
  // failed request.
  return isValidSearchFormFile(data) ? data : null
}

/**
 * Works in two steps: the platform signs an upload address, then the file is PUT there as JSON.
 * Both steps use `CONTENT_TYPE`, since a signature may cover it. A failure of either rejects.
 */
export async function uploadSearchFormConfig(owner: SearchFormOwner, file: SearchFormConfigFile) {
  const { model } = await presignUpload({
    businessType: 'rdkPlatformResource',
    fileName: buildSearchFormFileName(owner),
    fileSuffix: '',
    contentType: CONTENT_TYPE,
    additionalFolder: FOLDER,
  })
  if (!model?.uploadUrl) throw new Error('预签名接口未返回 uploadUrl')
  const { status } = await request({
    url: model.uploadUrl,
    method: 'PUT',
    data: JSON.stringify(file),
    header: { 'Content-Type': CONTENT_TYPE },
    context,
  })
  if (!isSuccess(status)) throw new Error(`搜索表单配置上传 OSS 失败（HTTP ${status}）`)
}
