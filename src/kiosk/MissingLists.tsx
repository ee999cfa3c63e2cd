import {t} from '#/i18n/translate'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

import {fetchMissingLists} from './missing-lists'

/** Shown instead of the editions if their lists couldn't be fetched. */
export const MissingLists = () => (
  <ErrorComponent
    title={t('externalWebContent.error.title')}
    description={t('externalWebContent.error.content')}
    actionLabel={t('captions.tryAgain')}
    onActionPress={() => void fetchMissingLists()}
  />
)
