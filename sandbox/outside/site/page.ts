import { html } from 'hono/html'
import type { Account } from '../../people/people'
import type { World } from '../../server/world'

export type Html = ReturnType<typeof html>
export type Message = { type: string; data?: object }

/** Who looks at a page, and what the sandbox knows of them. */
export interface Visit {
  of: World['of']
  user: Account
}

/** A page of one of the platform's sites. */
export interface SitePage {
  title: string
  content?: Html | Promise<Html>
  /** Only shown to a user who is logged in. */
  own?: (visit: Visit) => Html | Promise<Html>
  /** What a person does there, and what it tells the app. */
  actions?: Record<string, Message>
  /** What the page could tell the app besides, folded away. */
  more?: Record<string, Message>
}

export const navigate = (path: string, query?: object): Message => ({
  type: 'messagePush',
  data: { jumpType: 'navigateTo', path, query },
})

interface Row {
  title: string
  text?: string
  /** The strongest thing on it. */
  value?: string
}

/** Rows of records, or what stands in their place. */
export const list = (rows: Row[], empty: string) =>
  rows.length
    ? html`${rows.map(
        ({ title, text, value }) =>
          html`<p class="entry">
            <span>${title}${text && html`<small>${text}</small>`}</span>${value && html`<b>${value}</b>`}
          </p>`,
      )}`
    : html`<p>${empty}</p>`
