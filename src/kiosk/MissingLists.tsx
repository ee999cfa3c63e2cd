import {t} from '#/i18n/translate'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

import {fetchMissingLists} from './missing-lists'

/** In place of the editions while the publisher's lists of them couldn't be fetched. */
export const MissingLists = () => (
  <ErrorComponent
    title={t('externalWebContent.error.title')}
    description={t('externalWebContent.error.content')}
    actionLabel={t('captions.tryAgain')}
    onActionPress={() => void fetchMissingLists()}
  />
)
