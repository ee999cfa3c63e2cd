import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {TableOfContentsButton} from '#/reader/contents/TableOfContentsButton'

/** Lets the user return to the pages. Hidden for an article that was opened on its own. */
export const ArticleTableOfContents = ({isSingleArticle, manifest, publicationIdentifier}: ArticleActionProps) =>
  isSingleArticle ? null : <TableOfContentsButton manifest={manifest} publicationIdentifier={publicationIdentifier} />
