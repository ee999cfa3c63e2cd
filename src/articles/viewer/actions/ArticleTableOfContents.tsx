import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {TableOfContentsButton} from '#/reader/contents/TableOfContentsButton'

/** Leads back to the pages, from any article but one that was opened by itself. */
export const ArticleTableOfContents = ({isSingleArticle, manifest, publicationIdentifier}: ArticleActionProps) =>
  isSingleArticle ? null : <TableOfContentsButton manifest={manifest} publicationIdentifier={publicationIdentifier} />
