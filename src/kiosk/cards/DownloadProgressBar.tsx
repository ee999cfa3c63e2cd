/*
 * Shows a download as a horizontal bar with a cancel button beside it. One fraction, read through
 * `useProgressFraction`, feeds both the bar and the button, so they agree.
 */
import {memo} from 'react'
import {View} from 'react-native'

import type {PublicationRecord} from '#/catalogue/publication-lists/publication-record'
import {t} from '#/i18n/translate'
import {CancelIcon} from '#/ui/icons/icons'
import {appendOpacityHexCodeToColor} from '#/ui/theme/alpha'
import {makeStyles} from '#/ui/theme/make-styles'
import {IndeterminateCircleProgress} from '#/ui/widgets/circle-progress'
import {ProgressBar} from '#/ui/widgets/ProgressBar'

import {CancelDownloadButton, useProgressFraction} from './DownloadProgressCircular'

interface Props {
  publication: PublicationRecord
  /**
   * Tints the bar and whichever icon is in the button.
   */
  color?: string
  onPress: () => void
}

/**
 * `memo` compares props only: a new `onPress` function on each render of the parent defeats it,
 * and changes from the hooks inside still re-render.
 */
export const PublicationActionDownloadProgressBar = memo(function PublicationActionDownloadProgressBar({
  publication,
  color,
  onPress,
}: Props) {
  const styles = useStyles()
  const fraction = useProgressFraction(publication)
  // At a fraction of 0 the button contains an indeterminate circle; from the first progress, such
  // as 0.01, it contains the cancel icon. `onPress` is the same in both cases.
  return (
    <View style={styles.row}>
      <View style={styles.bar}>
        <View style={styles.track}>
          <ProgressBar aria-label={t('captions.download')} progress={fraction} useColor={color} isRounded />
        </View>
      </View>
      <CancelDownloadButton publication={publication} fraction={fraction} onPress={onPress}>
        {fraction > 0 ? <CancelIcon color={color} /> : <IndeterminateCircleProgress color={color} />}
      </CancelDownloadButton>
    </View>
  )
})

/**
 * `track` lies on top of `bar` with a translucent colour, so both need the same corner radius.
 */
const useStyles = makeStyles(({tokens, margins}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: margins.m},
  bar: {flex: 1, borderRadius: 4, backgroundColor: tokens.ColorCardProgressbarBackgroundcolor},
  track: {
    width: '100%',
    borderRadius: 4,
    backgroundColor: appendOpacityHexCodeToColor(tokens.ColorBackgroundDefault, tokens.Opacity50),
  },
}))
