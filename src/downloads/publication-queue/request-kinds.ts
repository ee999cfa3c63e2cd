import type {AcceptedPubQueueRequest, PubQueueRequest} from '#/downloads/download.types'
import {isAutomaticDownload} from '#/downloads/state/predicates'

/** Nobody asked for what a silent message brings: nobody hears of its troubles, and nothing opens. */
export const isAskedByReader = ({downloadType}: PubQueueRequest) => !isAutomaticDownload(downloadType)

export const isForArticle = ({isSingleArticleOpen, filters}: PubQueueRequest) => Boolean(isSingleArticleOpen && filters)

/** Nothing opens when it ends: an edition on the device is to have its lost or doubtful files, or its new version. */
export const isForFilesAlone = (request: PubQueueRequest) => !request.openAfterDownloading && !isForArticle(request)

/** Another look at files of an edition on the device: it keeps no other edition from opening when that has come. */
export const isUnnoticed = (request: AcceptedPubQueueRequest) => !isAskedByReader(request) && request.renewedPart === 'lostFiles'
