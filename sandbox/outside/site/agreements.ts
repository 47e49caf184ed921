/*
 * Registers one page per agreement, with its `file` as the last part of the path; the sections are
 * rendered once at set-up and shared by later requests.
 */
import { html } from 'hono/html'
import { agreements } from '../../areas/account/agreement-texts'
import type { OutsideRoutes } from '../../server/world'
import { h5Page } from '../h5-page'

const routes: OutsideRoutes = app => {
  for (const { file, title, sections } of agreements) {
    const text = sections.map(
      ([heading, text]) =>
        html`<h2>${heading}</h2>
          <p>${text}</p>`,
    )
    app.get(`/h5/agreements/${file}`, context =>
      context.html(
        h5Page(
          title,
          html`<h1>${title}</h1>
            ${text}`,
        ),
      ),
    )
  }
}

export default routes
