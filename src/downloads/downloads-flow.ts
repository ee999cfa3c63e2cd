import {all, fork} from 'redux-saga/effects'

import {onEvery, onLatest, catchAndLog} from '#/core/store/watchers'
import * as actions from '#/downloads/actions'
import {assetQueueFlow} from '#/downloads/asset-queue/asset-queue'
import {handleGracefulDownloadFlow as checkCompletionFlow} from '#/downloads/asset-queue/graceful-completion'
import {deletePublicationThumbsFlow} from '#/downloads/covers/covers'
import {editionFlows} from '#/downloads/edition/edition-flows'
import {loginCallbacksFlow} from '#/downloads/edition/login-callbacks'
import {editionLifecycleFlow} from '#/downloads/lifecycle/lifecycle-flow'
import {confirmDownload as handleResultReport} from '#/downloads/reports/confirm-download'
import {
  retryFailedConfirmDownloadsFlow as resendFailedReports,
  sendAbortedConfirms as reportInterruptedDownloads,
} from '#/downloads/reports/later-reports'
import {publicationQueueFlow} from '#/downloads/requests/publication-queue-flow'
import {openEditionFlows} from '#/downloads/show/open-edition-flows'
import {DownloadManager} from '#/downloads/transfer/download-manager'

function* downloadRootFlow() {
  yield fork(loginCallbacksFlow)
  yield fork(editionFlows)
  yield fork(editionLifecycleFlow)
  yield all([
    onEvery(actions.deletePublicationThumbs, ({payload}) => deletePublicationThumbsFlow(payload)),
    onLatest(actions.retryFailedConfirmDownloads, resendFailedReports),
    onLatest(actions.sendAbortedConfirmDownloads, reportInterruptedDownloads),
    onEvery(actions.handleGracefulDownload, ({payload}) => checkCompletionFlow(payload)),
    onEvery(actions.confirmDownloadStart, ({payload}) => handleResultReport(payload)),
  ])
}

/** The order matters: the file queue must be running before an edition can add files to it. */
export function* downloadsFlow() {
  yield fork(catchAndLog(DownloadManager.rehydrateConfigs))
  yield fork(downloadRootFlow)
  yield fork(assetQueueFlow)
  yield fork(openEditionFlows)
  yield fork(publicationQueueFlow)
}
