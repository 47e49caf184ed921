import { html, raw } from 'hono/html'

type Html = ReturnType<typeof html>

const style = raw(`
  body { margin: 0; background: #fff; color: #1d2129; font: 16px/1.75 system-ui, 'PingFang SC', 'Noto Sans CJK SC', sans-serif }
  main { max-width: 640px; margin: 0 auto; padding: 24px 20px 48px }
  h1 { margin: 0 0 16px; font-size: 22px; line-height: 1.4 }
  h2 { margin: 28px 0 4px; font-size: 17px }
  p { margin: 0 0 12px; color: #4e5969 }
  label { display: block; margin-bottom: 16px; color: #4e5969; font-size: 14px }
  input { display: block; box-sizing: border-box; width: 100%; height: 48px; margin-top: 4px; padding: 0 12px;
    border: 1px solid #e5e8ef; border-radius: 8px; color: #1d2129; font: inherit; font-size: 16px }
  input:focus { outline: 2px solid #ff7d00; outline-offset: -1px }
  button { display: block; width: 100%; height: 48px; margin-top: 12px; border: 0; border-radius: 24px;
    background: #ff7d00; color: #fff; font: inherit; font-weight: 500 }
  button:disabled { opacity: 0.4 }
  button + button, form + button, .sandbox button { border: 1px solid #e5e8ef; background: #fff; color: #1d2129 }
  a { color: #165dff; text-decoration: none }
  iframe { position: fixed; inset: 0; width: 100%; height: 100%; border: 0 }
  .amount { color: #1d2129; font-size: 32px; font-weight: 600 }
  .entry { display: flex; align-items: center; justify-content: space-between; padding-bottom: 12px; border-bottom: 1px solid #e5e8ef }
  .entry b { flex: none; margin-left: 12px; color: #1d2129 }
  .entry small { display: block }
  button.entry { height: auto; margin: 0; padding: 12px 0; border: 0; border-bottom: 1px solid #e5e8ef; border-radius: 0;
    background: none; color: #1d2129; text-align: left; font-weight: 400 }
  button.entry::after { content: '›'; margin-left: 12px; color: #86909c }
  details { margin-top: 12px; border-bottom: 1px solid #e5e8ef }
  summary { padding: 10px 0 }
  .sandbox { margin-top: 40px; border: 0; color: #656e7b; font-size: 14px }
  .hint { min-height: 28px; margin: 0; color: #f53f3f; font-size: 14px }
`)

/** A web page of the platform, set for a phone. */
export const h5Page = (title: string, content: Html | Promise<Html>) =>
  html`<!doctype html>
    <html lang="zh-CN">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover" />
        <title>${title}</title>
        <style>
          ${style}
        </style>
      </head>
      <body>
        <main>${content}</main>
      </body>
    </html>`

interface TellOptions {
  /** An address that is told first. */
  server?: string
  /** "entry" is a row of a list. */
  look?: 'entry'
  /** Stands in the page's place for a moment, before the app hears of it. */
  result?: Html
}

/**
 * A button that posts a message to the app around the page, after it has told the server. Within a form it sends the
 * fields, and the form's `.hint` shows what the server has against them.
 */
export const tellApp = (
  label: string,
  message: { type: string; data?: object },
  { server = '', look, result }: TellOptions = {},
) => html`
  <button
    type="button"
    class="${look ?? ''}"
    data-message="${JSON.stringify(message)}"
    data-server="${server}"
    onclick="
      const { message, server } = this.dataset
      const result = this.nextElementSibling?.matches('template') && this.nextElementSibling.innerHTML
      const body = this.form && new FormData(this.form)
      const told = server ? fetch(server, { method: 'POST', body }) : Promise.resolve()
      told.then(async answer => {
        if (answer?.status === 422) return (this.form.querySelector('.hint').textContent = await answer.text())
        if (result) document.querySelector('main').innerHTML = result
        setTimeout(() => parent.postMessage(JSON.parse(message), '*'), result ? 1000 : 0)
      })
    "
  >
    ${label}
  </button>
  ${result && html`<template>${result}</template>`}
`

/** What only a sandbox has, folded away. */
export const sandboxOnly = (buttons: Html[] = []) =>
  html`<details class="sandbox">
    <summary>此页由沙盒扮演</summary>
    ${buttons}
  </details>`

export const notFoundPage = h5Page(
  '页面未找到',
  html`<h1>页面未找到</h1>
    <p>沙盒还没有这个页面。</p>`,
)
