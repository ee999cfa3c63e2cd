import type {PubQueueRequest} from '#/downloads/download.types'
import {isAutomaticDownload} from '#/downloads/state/predicates'

/** Automatic downloads are started by a silent push message. They show no alerts, and the edition doesn't open. */
export const isRequestedByUser = ({downloadType}: PubQueueRequest) => !isAutomaticDownload(downloadType)

export const isForArticle = ({isSingleArticleOpen, filters}: PubQueueRequest) => Boolean(isSingleArticleOpen && filters)
