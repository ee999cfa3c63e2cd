import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {useSelector} from 'react-redux'

import {REDIRECTIONS, redirectUrl} from '#/backend/redirections'
import {selectUserId} from '#/backend/user/user-selectors'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {Button} from '#/ui/buttons/Button'
import {TextButton} from '#/ui/buttons/TextButton'
import {Announcement} from '#/ui/text/Announcement'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {StyledInput} from '#/ui/widgets/StyledInput'

import {SignUpLink} from './SignUpLink'
import {useLoginForm} from './use-login-form'
import {acceptsOnlyEmail} from './validation'
import {VisibilityToggleButton} from './VisibilityToggleButton'

const fieldProps = {autoCapitalize: 'none', autoCorrect: false, spellCheck: false, submitBehavior: 'submit'} as const

/** Login form for e-mail address and password. */
export function Login() {
  const styles = useStyles()
  const form = useLoginForm()
  const userId = useSelector(selectUserId)
  const [isPasswordShown, setPasswordShown] = useState(false)
  useEffect(() => reportEvent(EAnalyticsEvent.OPENED_LOGIN_SCREEN), [])

  function openForgottenPassword() {
    form.stopValidation()
    reportEvent(EAnalyticsEvent.CLICKED_FORGOTPWD_LOGIN)
    if (!isInternetAccessible()) return form.showOfflineError()
    navigate(EAppRouteName.WEBVIEW, {url: redirectUrl(REDIRECTIONS.PASSWORD, userId)})
  }

  return (
    <View style={styles.form}>
      <Announcement role="alert" text={form.generalError}>
        <DefaultText text={form.generalError} style={styles.error} />
      </Announcement>
      <DefaultText text={t('login.content.infoText')} style={styles.info} />
      <StyledInput
        {...fieldProps}
        {...form.getInputProps('email')}
        testID="Login-StyledInput-Email"
        label={t(acceptsOnlyEmail() ? 'login.content.emailAddress' : 'login.content.noValidation.input')}
        keyboardType="email-address"
        autoComplete="username"
        textContentType="username"
        returnKeyType="next"
      />
      <StyledInput
        {...fieldProps}
        {...form.getInputProps('password')}
        testID="Login-StyledInput-Password"
        label={t('login.content.password')}
        secureTextEntry={!isPasswordShown}
        autoComplete="current-password"
        textContentType="password"
        returnKeyType="go"
        rightAccessory={<VisibilityToggleButton enabled={isPasswordShown} onPress={() => setPasswordShown(!isPasswordShown)} />}
      />
      <TextButton testID="Login-ForgottenPassword" underline onClick={openForgottenPassword} style={styles.forgotten}>
        {t('login.content.forgottenPassword')}
      </TextButton>
      <Button testID="Login-LoginButton" onPress={form.logIn}>
        {t('login.content.login')}
      </Button>
      <SignUpLink />
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, lineHeights}) => ({
  form: {width: '100%', padding: margins.l},
  error: {marginBottom: margins.m, color: tokens.ColorTextInvalid, textAlign: 'left', lineHeight: lineHeights.m},
  info: {marginBottom: margins.m, lineHeight: lineHeights.m},
  forgotten: {alignSelf: 'flex-end', marginTop: margins.xs, marginBottom: margins.l},
}))
