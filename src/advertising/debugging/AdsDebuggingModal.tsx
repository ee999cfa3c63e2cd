import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {Button} from '#/ui/buttons/Button'
import {Touchable} from '#/ui/buttons/Touchable'
import {Checkmark} from '#/ui/icons/icons'
import {BaseModal} from '#/ui/modals/BaseModal'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {StyledInput} from '#/ui/widgets/StyledInput'

import {useAdsDebuggingStorageStore} from './ads-debugging-store'
import {formatKeywords, parseKeywords} from './keywords'

interface Props {
  visible: boolean
  onClose: () => void
}

/** Settings for testing advertisements in a release build. Changes are saved immediately. */
export function AdsDebuggingModal({visible, onClose}: Props) {
  const styles = useStyles()
  const store = useAdsDebuggingStorageStore(state => state)
  const isChecked = store.webviewDebuggingEnabled
  const label = t('modals.adDebugging.enableWebViewDebugging')
  return (
    <BaseModal
      visible={visible}
      aria-label={t('modals.adDebugging.title')}
      backdropOpacity={0.5}
      onBackButtonPress={onClose}
      style={styles.screen}
    >
      <View style={styles.box}>
        <DefaultText role="heading" text={t('modals.adDebugging.title')} style={styles.title} />
        <DefaultText text={t('modals.adDebugging.message')} style={styles.text} />
        <StyledInput
          label={t('modals.adDebugging.inputPlaceholder')}
          value={formatKeywords(store.devCustomTargeting)}
          onChangeText={text => store.setDevCustomTargeting(parseKeywords(text))}
          autoCapitalize="none"
          autoCorrect={false}
        />
        <Touchable
          role="checkbox"
          aria-checked={isChecked}
          aria-label={label}
          style={styles.row}
          onPress={() => store.setWebviewDebuggingEnabled(!isChecked)}
        >
          <View style={styles.check}>{isChecked && <Checkmark size={14} />}</View>
          <DefaultText text={label} style={[styles.text, styles.label]} />
        </Touchable>
        <Button onPress={onClose}>{t('modals.adDebugging.close')}</Button>
      </View>
    </BaseModal>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, fonts}) => ({
  screen: {alignItems: 'center', justifyContent: 'center'},
  box: {
    width: '80%',
    maxWidth: 400,
    padding: margins.l,
    gap: margins.m,
    borderRadius: 15,
    backgroundColor: tokens.ColorBackgroundLayer1,
  },
  title: {fontFamily: fonts.headerTitle, fontSize: fontSizes.l, lineHeight: lineHeights.l, color: tokens.ColorTextDefault},
  text: {fontSize: fontSizes.m, lineHeight: lineHeights.m, color: tokens.ColorTextDefault},
  row: {flexDirection: 'row', alignItems: 'center', gap: margins.s, minHeight: 44},
  check: {
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: tokens.ColorTextSubdued,
  },
  label: {flex: 1},
}))
