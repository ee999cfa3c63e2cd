import {useRoute} from '@react-navigation/native'

import type {AManifest} from '#/catalogue/manifest/manifest'
import {EAppRouteName} from '#/core/navigation/routes'

import {type ArticleViewerParams, findArticlePosition} from './article-position'

/** The article that the route parameters select. */
export function useArticleRoute({isReplica}: Pick<AManifest, 'isReplica'>) {
  const {name, params} = useRoute()
  const article = params as ArticleViewerParams
  return {
    params: article,
    isSingleArticle: name === EAppRouteName.SINGLE_ARTICLE_VIEWER,
    position: findArticlePosition(article, isReplica),
  }
}
