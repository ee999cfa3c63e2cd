import type {ComponentType} from 'react'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {RegisteredAction} from '#/core/config/groups/articles'
import {createRegistry} from '#/core/extension-points'

/** Props of all buttons around an article. */
export interface ArticleActionProps {
  publicationIdentifier: PublicationIdentifier
  manifest: AManifest
  /** The web page of the article on screen. */
  page: WebViewPublicationPage
  /** Content id of the article on screen. Undefined if the manifest has none for its page. */
  contentId?: number
  /** Whether the article was opened without the rest of its edition. */
  isSingleArticle: boolean
  /** True while something other than an article is on screen. */
  disabled?: boolean
}

interface ArticleAction {
  /** The button's name in the configuration. */
  name: RegisteredAction
  load: () => Promise<{default: ComponentType<ArticleActionProps>}>
}

/**
 * Article buttons that are registered by other features. The configuration determines which of them are displayed, and in what
 * order.
 */
export const articleActions = createRegistry<ArticleAction>('articleActions')
