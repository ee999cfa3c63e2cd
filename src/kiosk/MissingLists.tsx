import {t} from '#/i18n/translate'
import {ErrorComponent} from '#/ui/widgets/ErrorComponent'

import {fetchMissingLists} from './missing-lists'

/** Displayed instead of the editions if the publication lists couldn't be fetched. */
export const MissingLists = () => (
  <ErrorComponent
    title={t('externalWebContent.error.title')}
    description={t('externalWebContent.error.content')}
    actionLabel={t('captions.tryAgain')}
    onActionPress={() => void fetchMissingLists()}
  />
)
