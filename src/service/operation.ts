/*
 * Makes a typed function of a family's name, a path and fixed options. `post` and `get` differ
 * only in the method; each call merges its options with the fixed ones and hands them to the
 * family, which builds the address and sends.
 */
import {
  fourPlRequest,
  gpsRequest,
  logisticsRequest,
  orchPlatformRequest,
  publicRequest,
  riskImageRequest,
  shipperRequest,
} from './families'
import type { ApiResponse, ServiceOptions } from './types'

const families = {
  shipper: shipperRequest,
  public: publicRequest,
  logistics: logisticsRequest,
  orch: orchPlatformRequest,
  gps: gpsRequest,
  riskImage: riskImageRequest,
  fourPl: fourPlRequest,
}

type Fixed = Omit<ServiceOptions, 'url' | 'data' | 'method'>

/**
 * A `Body` of unknown admits undefined too, so `post('shipper', '/save')()` compiles without data.
 */
export type Operation<Body, Model> = (
  ...args: undefined extends Body ? [data?: Body, options?: Fixed] : [data: Body, options?: Fixed]
) => Promise<ApiResponse<Model>>

/**
 * The call's options win over the fixed ones, but url, data and method come last and can't be
 * replaced. Headers are merged by name.
 */
const operation =
  (method: 'GET' | 'POST') =>
  <Body = unknown, Model = unknown>(family: keyof typeof families, url: string, fixed: Fixed = {}) =>
    ((data?: Body, options?: Fixed) =>
      families[family]<Model>({
        ...fixed,
        ...options,
        header: { ...fixed.header, ...options?.header },
        url,
        data,
        method,
      })) as Operation<Body, Model>

/**
 * One operation of the platform as a typed function:
 * `export const queryGoodsList = post<GoodsListQuery, GoodsRow[]>('shipper', '/goods/goods-source/page-query')`
 */
export const post = operation('POST')
export const get = operation('GET')
