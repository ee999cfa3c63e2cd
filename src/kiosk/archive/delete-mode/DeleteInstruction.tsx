import {View} from 'react-native'

import {t} from '#/i18n/translate'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

export function DeleteInstruction() {
  const styles = useStyles()
  return (
    <View style={styles.container}>
      <DefaultText text={t('archive.deleteButton.deleteInstruction')} style={styles.text} />
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  container: {
    width: '100%',
    paddingVertical: margins.l,
    paddingHorizontal: margins.xxl,
    backgroundColor: tokens.ColorArchiveDeleteInstructionBackgroundcolor,
  },
  text: {
    textAlign: 'center',
    color: tokens.ColorTextAccent,
    fontSize: tokens.SizeArchiveDeleteInstructionFontSize,
    lineHeight: tokens.SizeArchiveDeleteInstructionLineHeight,
  },
}))
