/*
 * Lets a tester list, publish and withdraw versions of the publications on a shelf. The routes for
 * PUT and DELETE change the state through one shared `versions` object and then answer with a
 * fresh list, so the caller sees the result without a second request.
 */
import {expectFields, number, oneOf, optional} from '#sandbox/http/field-checks'
import type {Routes} from '#sandbox/http/handler'
import {versionsPage} from '#sandbox/pages/versions-page'
import {pageId} from '#sandbox/publisher/ids'
import type {Package} from '#sandbox/publisher/shelf'
import {createVersions, engineOf, sheetsOf, type VersionChange, versionChanges} from '#sandbox/publisher/versions'

/** Publishes new versions of editions, for testing how the app updates downloaded editions and running downloads. */
export function versionCalls(shelf: Package[]): Routes {
  const versions = createVersions(shelf)
  // Reads the shelf anew at each call, so it must run after a change, not before. Publications in
  // `otherFormats` get entries of their own but share the day and version of their package.
  const list = () =>
    shelf.flatMap(({day, version, publications, otherFormats = []}) =>
      [...publications, ...otherFormats].map(publication => ({
        publicationId: publication.id,
        name: publication.name,
        format: publication.format,
        day,
        version,
        pages: sheetsOf(publication).map(({number}) => pageId(publication.id, number)),
        engine: publication.format === 'HtmlBundle' ? undefined : engineOf(publication),
      })),
    )
  return {
    'GET /sandbox/versions/': () => ({headers: {'Content-Type': 'text/html; charset=utf-8'}, body: versionsPage}),
    'GET /sandbox/versions': () => ({body: list()}),
    'PUT /sandbox/versions': ({body}) => {
      const {publicationId, change, page} = expectFields('The new version', body, {
        publicationId: number,
        change: oneOf(...versionChanges),
        page: optional(number),
      })
      versions.publish(publicationId as number, change as VersionChange, page as number | undefined)
      return {body: list()}
    },
    'DELETE /sandbox/versions': () => {
      // Takes no body: which version to return to is left to the `versions` object that PUT also
      // uses.
      versions.goBack()
      return {body: list()}
    },
  }
}
