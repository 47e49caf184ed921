/*
 * Registers one page for each agreement while the routes are set up: the title becomes the
 * heading, and every section a subheading with a single paragraph below it.
 */
import { html } from 'hono/html'
import { agreements } from '../agreements'
import { h5Page } from '../h5-page'
import type { OutsideRoutes } from '../world'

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
