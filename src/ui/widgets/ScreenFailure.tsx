import {useNavigation} from '@react-navigation/native'

import {t} from '#/i18n/translate'
import {fetchFreshCode} from '#/platform/fresh-code'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import type {FailureProps} from '#/ui/navigation/loaded-when-drawn'

import {ErrorComponent} from './ErrorComponent'

/** In place of a screen that couldn't be fetched or drawn. */
export function ScreenFailure({load, goOn}: FailureProps) {
  const navigation = useNavigation()
  const {type, index} = navigation.getState() ?? {}
  const liesAboveAnother = type === 'stack' && !!index
  return (
    <FlexViewWithBackground>
      <ErrorComponent
        title={t('externalWebContent.error.title')}
        description={t('externalWebContent.error.content')}
        actionLabel={t('captions.tryAgain')}
        onActionPress={() => void load().catch(fetchFreshCode).then(goOn)}
        onClose={liesAboveAnother ? navigation.goBack : undefined}
      />
    </FlexViewWithBackground>
  )
}
