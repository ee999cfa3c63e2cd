import type {PubQueueRequest} from '#/downloads/download.types'
import {isAutomaticDownload} from '#/downloads/state/predicates'

/** Nobody asked for what a silent message brings: nobody hears of its troubles, and nothing opens. */
export const isAskedByReader = ({downloadType}: PubQueueRequest) => !isAutomaticDownload(downloadType)

export const isForArticle = ({isSingleArticleOpen, filters}: PubQueueRequest) => Boolean(isSingleArticleOpen && filters)
