import type {ArticlePosition} from '#/articles/viewer/article-position'
import type {ArticleHeaderSlots} from '#/core/config/groups/articles'
import {ProgressSection} from '#/reader/header/header-texts'
import {CategoryPageProgress} from '#/reader/header/PageProgress'

interface Props {
  titleType: ArticleHeaderSlots['middle']
  position: ArticlePosition
  isSingleArticle: boolean
}

/** Shows the section, the position of the article in it, or both, depending on the configuration. */
export function ArticleHeaderTitle({titleType, position: {page, sectionArticles, indexInSection}, isSingleArticle}: Props) {
  const {pageCategory = ''} = page
  if (titleType === 'section') return <ProgressSection>{pageCategory}</ProgressSection>
  if (isSingleArticle || (titleType !== 'pageProgress' && titleType !== 'sectionProgress')) return null
  const category = titleType === 'sectionProgress' ? pageCategory : undefined
  return <CategoryPageProgress category={category} pageIndices={[indexInSection]} total={sectionArticles.length} />
}
