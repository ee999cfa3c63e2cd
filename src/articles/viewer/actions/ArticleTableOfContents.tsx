import type {ArticleActionProps} from '#/articles/viewer/article-actions'
import {TableOfContentsButton} from '#/reader/contents/TableOfContentsButton'

/** Opens the table of contents of the edition. Hidden if the article was opened without the rest of its edition. */
export const ArticleTableOfContents = ({isSingleArticle, manifest, publicationIdentifier}: ArticleActionProps) =>
  isSingleArticle ? null : <TableOfContentsButton manifest={manifest} publicationIdentifier={publicationIdentifier} />
