import {FileLog} from '#/core/file-log/file-log'
import {links} from '#/platform/links'
import {Touchable} from '#/ui/buttons/Touchable'
import {ChevronRightSmall} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

export function PopupLink({link, text, onPress}: {link: string; text: string; onPress?: () => void}) {
  const tokens = useTokens()
  const styles = useStyles()
  const open = () => {
    onPress?.()
    links.open(link).catch(error => FileLog.warning('Failed to open the link of a popup', {link}, error))
  }
  return (
    <Touchable role="link" onPress={open} style={styles.row}>
      <DefaultText text={text} style={styles.text} />
      <ChevronRightSmall color={tokens.ColorIconFillLight} />
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 0.5,
    borderTopColor: tokens.ColorBorderLight,
  },
  text: {marginTop: 8, marginBottom: 11, fontSize: 15, lineHeight: 18, fontWeight: 500, color: tokens.ColorPopupText},
}))
