/*
 * Serves the puzzle's manifest and archive, and lets the developer page read and change the offer
 * behind them. All routes share one `webApp`, so a change made by PUT shows in later requests.
 */
import {expectFields, number, oneOf, optional, truth} from '#sandbox/http/field-checks'
import type {Routes} from '#sandbox/http/handler'
import {webAppPage} from '#sandbox/pages/web-app-page'
import {type WebApp, webAppFaults} from '#sandbox/publisher/web-app'

/** Endpoints for the offline puzzle, and for the developer page that selects which version of the puzzle is published. */
export const webAppCalls = (webApp: WebApp): Routes => ({
  'GET /puzzles-storage/webapp.manifest': async ({headers, origin}) => {
    const ETag = webApp.getEtag()
    // An exact match answers before the manifest is built. Any other value of the header, or none,
    // gets the full manifest.
    if (headers['if-none-match'] === ETag) return {status: 304, headers: {ETag}}
    // The path must equal that of the route for `engine.zip` below.
    return {headers: {ETag}, body: await webApp.getManifest(`${origin}/puzzles-storage/engine.zip`)}
  },
  'GET /puzzles-storage/engine.zip': () => ({headers: {'Content-Type': 'application/zip'}, body: webApp.getZip()}),

  'GET /sandbox/web-app/': () => ({headers: {'Content-Type': 'text/html; charset=utf-8'}, body: webAppPage}),
  'GET /sandbox/web-app': () => ({body: webApp.getOffer()}),
  'PUT /sandbox/web-app': ({body}) => {
    const change = expectFields('The offer', body, {
      edition: optional(number),
      forceUpdate: optional(truth),
      fault: optional(oneOf(...webAppFaults)),
    })
    return {body: webApp.change(change)}
  },
})
