import type {ArticlePosition} from '#/articles/viewer/article-position'
import type {ArticleHeaderSlots} from '#/core/config/groups/articles'
import {ProgressSection} from '#/reader/header/header-texts'
import {CategoryPageProgress} from '#/reader/header/PageProgress'

interface Props {
  shows: ArticleHeaderSlots['middle']
  place: ArticlePosition
  isSingleArticle: boolean
}

/** Shows the section, the position of the article in it, or both, depending on the configuration. */
export function ArticleHeaderTitle({shows, place: {page, group, indexInSection}, isSingleArticle}: Props) {
  const {pageCategory = ''} = page
  if (shows === 'section') return <ProgressSection>{pageCategory}</ProgressSection>
  if (isSingleArticle || (shows !== 'pageProgress' && shows !== 'sectionProgress')) return null
  const category = shows === 'sectionProgress' ? pageCategory : undefined
  return <CategoryPageProgress category={category} pageIndices={[indexInSection]} total={group.length} />
}
