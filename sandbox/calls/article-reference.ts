/*
 * Translates a story reference into the ids of the package, publication, page and content that
 * hold it. The route walks the shelf in order and returns at the first match, so the order of
 * `shelf` decides which edition wins.
 */
import {withDataHeaders} from '#sandbox/calls/clients'
import {notFound, type Routes} from '#sandbox/http/handler'
import type {Editions} from '#sandbox/publisher/editions'
import {childPages} from '#sandbox/publisher/files/manifest'
import type {Package} from '#sandbox/publisher/shelf'

/** Finds an article by its reference (`quillet-` and the story's key). If several editions contain it, the newest one is used. */
export const articleReferenceCalls = (shelf: Package[], editions: Editions): Routes => ({
  'GET /{tenant}/api/v2/article/by-reference': withDataHeaders(({query}) => {
    const {externalContentReference = '', preferredFormat} = query
    // Any other value, also a missing one, counts as `NewsPaper`.
    const format = preferredFormat === 'HtmlBundle' ? 'HtmlBundle' : 'NewsPaper'
    for (const {id, publications} of shelf) {
      for (const publication of publications.filter(one => one.format === format)) {
        const found = childPages(editions.find(publication.id)!).find(
          ({story}) => `quillet-${story.key}` === externalContentReference,
        )
        if (!found) continue
        // In an HTML bundle the found child page is itself the page to open. In a newspaper it is
        // the page that the child belongs to.
        const page = format === 'HtmlBundle' ? found : found.page
        const ids = {ContentPackageId: id, PublicationId: publication.id}
        return {body: {...ids, PublicationPageId: page.id, ContentId: found.content.id}}
      }
    }
    throw notFound(`article ${externalContentReference}`)
  }),
})
