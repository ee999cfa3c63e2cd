import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import {useSignUp} from './use-sign-up'

export function SignUpLink() {
  const styles = useStyles()
  const signUp = useSignUp()
  if (!signUp) return null
  return (
    <Touchable testID="Login-SignUpLink" hitSlop={12} onPress={signUp} style={styles.link}>
      <DefaultText text={t('login.content.signUpLink')} style={styles.text} />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  link: {alignSelf: 'center', marginTop: tokens.SizeSignInFormSignUpLinkPaddingTop},
  text: {
    color: tokens.ColorSignInFormSignUpLinkColor,
    fontSize: tokens.SizeSignInFormSignUpLinkFontSize,
    lineHeight: tokens.SizeSignInFormSignUpLinkLineHeight,
    textDecorationLine: 'underline',
  },
}))
