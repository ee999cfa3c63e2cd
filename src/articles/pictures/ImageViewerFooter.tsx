import {ScrollView, useWindowDimensions, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import {t} from '#/i18n/translate'
import {Touchable} from '#/ui/buttons/Touchable'
import {CaptionClose, CaptionDisabled, CaptionExpand} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

interface Props {
  caption: string
  /** Whether the user has switched captions on. */
  isOpen: boolean
  onToggle: () => void
}

/** Maximum height of a caption, as a fraction of the screen. */
const MAX_CAPTION_HEIGHT = 0.6

export function ImageViewerFooter({caption, isOpen, onToggle}: Props) {
  const {margins} = useTheme()
  const styles = useStyles()
  const {height} = useWindowDimensions()
  const {bottom, left, right} = useSafeAreaInsets()
  const hasCaption = caption !== ''
  const isCaptionVisible = isOpen && hasCaption
  const ToggleIcon = isCaptionVisible ? CaptionClose : CaptionExpand
  const insets = {paddingBottom: bottom + margins.xl, paddingLeft: left, paddingRight: right}
  return (
    <View style={[styles.footer, insets, isCaptionVisible && styles.shaded]}>
      {isCaptionVisible && (
        <ScrollView style={{flexGrow: 0, maxHeight: height * MAX_CAPTION_HEIGHT}}>
          <DefaultText text={caption} style={styles.caption} />
        </ScrollView>
      )}
      <Touchable
        hitSlop={12}
        activeOpacity={0.2}
        disabled={!hasCaption}
        onPress={onToggle}
        style={styles.button}
        aria-label={t('viewer.image.caption')}
        aria-expanded={isCaptionVisible}
      >
        {hasCaption ? <ToggleIcon /> : <CaptionDisabled />}
      </Touchable>
    </View>
  )
}

const useStyles = makeStyles(({tokens, fontSizes, lineHeights, margins}) => ({
  footer: {position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none'},
  shaded: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
  caption: {
    marginTop: margins.xs,
    marginHorizontal: margins.m,
    color: tokens.ColorIconFillLight,
    fontSize: fontSizes.s,
    lineHeight: lineHeights.m,
  },
  button: {alignSelf: 'flex-end', margin: margins.m, marginTop: margins.s},
}))
