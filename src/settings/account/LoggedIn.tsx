import {useSelector} from 'react-redux'

import {EAuthenticationProvider} from '#/backend/user/user-enums'
import {selectAuthenticationProvider, selectEmail} from '#/backend/user/user-selectors'
import {config} from '#/core/config/config'
import {isIos} from '#/core/device/device-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {browserOpener} from '#/core/navigation/browser-opener'
import {t} from '#/i18n/translate'
import {SettingsItem} from '#/settings/rows/SettingsItem'
import {ItemSeparator} from '#/ui/list/separators'
import {Label, SmallMultiLineText} from '#/ui/list/settings-texts'
import {PressableVerticalWrap} from '#/ui/list/settings-wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {makeStyles} from '#/ui/theme/make-styles'

import {logOut} from './log-out'
import {openAccountPage} from './open-account-page'

const getText = (name: string, options = {}) => t(`settings.account.content.${name}`, options)

function cancelSubscription() {
  const url = config.account.cancelSubscription?.direct
  if (url) void browserOpener.openBrowser(url)
}

export function LoggedIn({deleteAccountUrl}: {deleteAccountUrl?: string}) {
  return (
    <SettingsSection>
      <UserDetailsSection />
      <ItemSeparator />
      {config.account.cancelSubscription && <SettingsItem label={getText('cancelSubscription')} onPress={cancelSubscription} />}
      {!!deleteAccountUrl && <DeleteAccount url={deleteAccountUrl} />}
      {/* `onLabelPress` displays the label as a link. With `onPress`, the whole row would be pressable. */}
      <SettingsItem label={getText('logout')} onLabelPress={logOut} noBottomSeparator />
    </SettingsSection>
  )
}

function UserDetailsSection() {
  const styles = useStyles()
  const email = useSelector(selectEmail)
  const provider = useSelector(selectAuthenticationProvider)
  const username = email || (provider === EAuthenticationProvider.APPLE && getText('apple-signin'))
  if (!username) return null
  const explanation = getText(`loginUser.${isIos() ? 'ios' : 'android'}`, {newspaperName: config.appName})
  return (
    <>
      <SettingsItem label={getText('username')} value={username} noBottomSeparator />
      {!!explanation && <SmallMultiLineText text={explanation} style={styles.explanation} />}
    </>
  )
}

function DeleteAccount({url}: {url: string}) {
  const styles = useStyles()
  const description = getText('deleteWhenLoggedInDescription', {defaultValue: ''})
  return (
    <>
      <PressableVerticalWrap onPress={() => openAccountPage(EAnalyticsEvent.CLICKED_DELETE_ACCOUNT, url)}>
        <Label text={getText('deleteWhenLoggedIn')} />
        {!!description && <SmallMultiLineText text={description} style={styles.subdued} />}
      </PressableVerticalWrap>
      <ItemSeparator />
    </>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  explanation: {margin: margins.m, marginTop: 0, color: tokens.ColorTextSubdued},
  subdued: {marginTop: 0, color: tokens.ColorTextSubdued},
}))
