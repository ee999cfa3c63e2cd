import {View} from 'react-native'

import {openIdConnectAuthentication, startLogin} from '#/backend/login/start-login'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {Button} from '#/ui/buttons/Button'
import {Touchable} from '#/ui/buttons/Touchable'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {ModalTrigger, ModalType} from '#/ui/modals/modal-analytics'
import {DefaultText} from '#/ui/text/DefaultText'
import {InlineLink} from '#/ui/text/InlineLink'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'

import {openAccountPage} from './open-account-page'

const getText = (name: string) => t(`settings.account.content.${name}`)
const {signUpEnabled, signUpLinkLocations} = config.externalAuth

function signUp() {
  reportEvent(EAnalyticsEvent.CLICKED_MANAGE_SIGNUP, {
    modalTrigger: ModalTrigger.ACCOUNT_SETTINGS_SIGN_UP_CLICKED,
    modalIdentifier: ModalType.CREATE_ACCOUNT,
  })
  void Store.dispatch(openIdConnectAuthentication('SIGN_UP'))
}

export function NotLoggedIn({accountManagementUrl}: {accountManagementUrl?: string}) {
  const styles = useStyles()
  // Despite its name, this text is "Manage my account".
  const manageAccountLabel = getText('deleteWhenLoggedOut')
  return (
    <>
      <SettingsSection addBottomPadding={false}>
        <View style={styles.panel}>
          <Button onPress={startLogin}>{getText('login')}</Button>
          {!!signUpEnabled && signUpLinkLocations.accountSettings && (
            <StyledText style={styles.signUp}>
              {getText('signup.anonymous.prefix')}
              <InlineLink onPress={signUp} style={styles.underlined}>
                {getText('signup.anonymous.link')}
              </InlineLink>
            </StyledText>
          )}
        </View>
      </SettingsSection>
      {!!accountManagementUrl && (
        <Touchable
          role="link"
          hitSlop={12}
          onPress={() => openAccountPage(EAnalyticsEvent.CLICKED_MANAGE_ACCOUNT, accountManagementUrl)}
          style={styles.manageAccountLink}
        >
          <DefaultText text={manageAccountLabel} style={[styles.small, styles.underlined]} />
        </Touchable>
      )}
    </>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights}) => ({
  panel: {alignItems: 'center', gap: margins.m, padding: margins.m},
  signUp: {textAlign: 'center', fontSize: fontSizes.s, lineHeight: lineHeights.m},
  underlined: {textDecorationLine: 'underline'},
  manageAccountLink: {alignSelf: 'center', margin: margins.m},
  small: {fontSize: fontSizes.xs, color: tokens.ColorSettingsAccountFooterSmallText},
}))
