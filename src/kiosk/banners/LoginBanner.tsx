/*
 * Shows a login invitation to users who are not logged in, and starts the login when its link is
 * pressed. The layout comes from `InvitationBanner`; this component adds the texts, the colours
 * and the condition.
 */
import {useSelector} from 'react-redux'

import {startLogin} from '#/backend/login/start-login'
import {selectLoggedIn} from '#/backend/user/user-selectors'
import {t} from '#/i18n/translate'
import {makeStyles} from '#/ui/theme/make-styles'

import {InvitationBanner} from './InvitationBanner'

/** Invites the user to sign in. */
export function LoginBanner() {
  const styles = useStyles()
  const isLoggedIn = useSelector(selectLoggedIn)
  // The selector subscribes to the store, so the banner disappears by itself once the user is
  // logged in.
  if (isLoggedIn) return null
  return (
    <InvitationBanner
      testID="LoginBanner"
      title={t('kiosk.loginBanner.title')}
      callToAction={t('kiosk.loginBanner.cta')}
      onPress={startLogin}
      styles={styles}
    />
  )
}

/**
 * The object is passed on whole, so its keys must match the `styles` prop of `InvitationBanner`.
 */
const useStyles = makeStyles(({tokens, margins, weights}) => ({
  row: {
    backgroundColor: tokens.ColorKioskLoginBannerBackgroundcolor,
    paddingVertical: margins.m,
    paddingHorizontal: margins.s,
  },
  title: {
    marginRight: margins.s,
    color: tokens.ColorKioskLoginBannerTitleColor,
    fontSize: tokens.SizeKioskLoginBannerTitleFontSize,
    letterSpacing: tokens.SizeKioskLoginBannerTitleLetterSpacing,
    fontWeight: weights.bold,
  },
  underline: {borderBottomWidth: 1, borderBottomColor: tokens.ColorKioskLoginBannerCtaUnderline},
  callToAction: {
    color: tokens.ColorKioskLoginBannerCtaText,
    fontSize: tokens.SizeKioskLoginBannerCtaFontSize,
    letterSpacing: tokens.SizeKioskLoginBannerCtaLetterSpacing,
  },
}))
