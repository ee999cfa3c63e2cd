import {useState} from 'react'
import {View} from 'react-native'

import {toLoadableUrl} from '#/platform/files'
import {ScalableImage} from '#/ui/images/ScalableImage'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTheme} from '#/ui/theme/theme-context'

/** The sponsor of an article. */
export function SponsorRow({title, image}: {title?: string; image?: {uri: string}}) {
  const styles = useStyles()
  const {lineHeights} = useTheme()
  const [width, setWidth] = useState<number>()
  return (
    <View style={styles.row} onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}>
      {!!title && (
        <StyledText type="sponsor" numberOfLines={1} style={styles.title}>
          {title}
        </StyledText>
      )}
      {image && width !== undefined && (
        <ScalableImage source={{uri: toLoadableUrl(image.uri)}} width={width / 2} height={lineHeights.s} />
      )}
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes, lineHeights, weights}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: margins.xl,
    borderBottomWidth: 1,
    borderBottomColor: tokens.ColorCardBorderDefault,
  },
  title: {
    flex: 1,
    fontWeight: weights.bold,
    fontSize: fontSizes.s,
    lineHeight: lineHeights.s,
    color: tokens.ColorTextAccent,
  },
}))
