import type {ComponentType} from 'react'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {BroughtAction} from '#/core/config/groups/articles'
import {createRegistry} from '#/core/seam'

/** What every button around an article is given. */
export interface ArticleActionProps {
  publicationIdentifier: PublicationIdentifier
  manifest: AManifest
  /** The article on screen. */
  page: WebViewPublicationPage
  /** Its first content; absent for a page without any. */
  contentId?: number
  /** The article was opened by itself. */
  isSingleArticle: boolean
  /** Something else than an article is on screen. */
  disabled?: boolean
}

interface ArticleAction {
  /** As the title's configuration lists it. */
  name: BroughtAction
  load: () => Promise<{default: ComponentType<ArticleActionProps>}>
}

/** Buttons below an article that other parts bring; a title's configuration decides which are shown, and their order. */
export const articleActions = createRegistry<ArticleAction>('articleActions')
