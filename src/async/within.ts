import { pause } from './pause'

/** Rejects when the work isn't done after `patience` ms. */
export const within = <Result>(patience: number, work: Promise<Result>) =>
  Promise.race([work, pause(patience).then(() => Promise.reject(new Error('It took too long')))])
