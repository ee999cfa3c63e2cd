import type {Library} from '#sandbox/content/library'
import {Refusal, type Routes} from '#sandbox/http/handler'
import {oldInstallationPage} from '#sandbox/pages/old-installation-page'
import {createInstallation} from '#sandbox/publisher/old-installation'

function readVersion(text: string | undefined) {
  const version = Number(text)
  if (version !== 1 && version !== 28) throw new Refusal(404, {error: 'Only the state versions 1 and 28 are available.'})
  return version
}

/** For testing updates: pages that fill this browser's storage with the data of an app version from years ago. */
export const oldInstallationCalls = (library: Library): Routes => ({
  'GET /sandbox/old-installation/{version}.json': ({params, origin}) => ({
    body: createInstallation(library, origin, readVersion(params.version)),
  }),
  'GET /sandbox/old-installation/{version}': ({params}) => ({
    headers: {'Content-Type': 'text/html; charset=utf-8'},
    body: oldInstallationPage(readVersion(params.version)),
  }),
})
