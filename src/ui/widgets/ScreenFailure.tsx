import {useNavigation} from '@react-navigation/native'

import {t} from '#/i18n/translate'
import {reloadScripts} from '#/platform/reload-scripts'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import type {FailureProps} from '#/ui/navigation/lazy-component'
import {useHasInternet} from '#/ui/use-has-internet'

import {ErrorComponent} from './ErrorComponent'

/** The text "Sorry, something didn't work", which is also displayed for web pages. */
const GENERAL_ERROR = 'externalWebContent.error'

/** Replaces a screen that could not be loaded or rendered. */
export function ScreenFailure({isMissing, fetchCode, renderAgain}: FailureProps) {
  const hasInternet = useHasInternet()
  const textKey = isMissing && hasInternet === false ? 'errors.noInternet' : GENERAL_ERROR
  const navigation = useNavigation()
  const {type, index} = navigation.getState() ?? {}
  const isAboveOtherScreen = type === 'stack' && !!index
  // In browsers, an app update may have deleted the screen's script. Reloading the page then fetches the new version.
  const tryAgain = () => void fetchCode().catch(reloadScripts).then(renderAgain)
  return (
    <FlexViewWithBackground>
      <ErrorComponent
        title={t(`${textKey}.title`)}
        description={t(`${textKey}.content`)}
        actionLabel={t('captions.tryAgain')}
        onActionPress={tryAgain}
        onClose={isAboveOtherScreen ? navigation.goBack : undefined}
      />
    </FlexViewWithBackground>
  )
}
