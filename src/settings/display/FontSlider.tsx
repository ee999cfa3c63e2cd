import {useEffect, useRef, useState} from 'react'
import {View, type ViewProps} from 'react-native'
import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {selectFontScale, setFontSize} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {icons} from '#/icons/icon-set'
import {FontSliderLargeLetterIcon, FontSliderSmallLetterIcon} from '#/ui/icons/icons'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {Slider} from '#/ui/widgets/Slider'

import {FontChangeText} from './FontChangeText'

const APPLIES_AFTER = 200
const {fontSizes} = config.settings
const hasLetters = !!icons.fontSliderSmallLetter && !!icons.fontSliderLargeLetter

interface Props extends ViewProps {
  description?: string
  showPreview?: boolean
}

/** Changes the text size of articles and of the publisher's web pages. */
export function FontSlider({description, showPreview, style, ...props}: Props) {
  const styles = useStyles()
  const scale = useSelector(selectFontScale)
  const [position, slide] = useSettledPosition(fontSizes.indexOf(scale) + 1, next => {
    const fontSize = fontSizes[next - 1]!
    reportEvent(EAnalyticsEvent.UPDATED_FONT_SLIDER, {fontSize})
    return Store.dispatch(setFontSize(fontSize))
  })
  return (
    <View {...props} style={[styles.frame, !showPreview && styles.withoutPreview, style]}>
      {!!description && <DefaultText text={description} />}
      <View style={styles.row}>
        {hasLetters ? <FontSliderSmallLetterIcon /> : <DefaultText text="A-" />}
        <Slider
          aria-label={t('settings.display.content.textSize.title')}
          minimumValue={1}
          maximumValue={fontSizes.length}
          value={position}
          onValueChange={slide}
        />
        {hasLetters ? <FontSliderLargeLetterIcon /> : <DefaultText text="A+" />}
      </View>
      {showPreview && <FontChangeText text={t('settings.display.content.quickFox')} factor={scale} />}
    </View>
  )
}

/**
 * Returns the position of the slider and a function that moves it. `apply` is called when the slider has stopped moving, or when
 * it is unmounted before that.
 */
function useSettledPosition(stored: number, apply: (position: number) => Promise<void>) {
  const [moved, setMoved] = useState<number>()
  const pending = useRef<{timer: ReturnType<typeof setTimeout>; finish: () => Promise<void>}>(undefined)
  useEffect(
    () => () => {
      clearTimeout(pending.current?.timer)
      void pending.current?.finish()
    },
    [],
  )
  const slide = (position: number) => {
    setMoved(position)
    clearTimeout(pending.current?.timer)
    const finish = async () => {
      pending.current = undefined
      await apply(position)
      if (!pending.current) setMoved(undefined)
    }
    pending.current = {finish, timer: setTimeout(finish, APPLIES_AFTER)}
  }
  return [moved ?? stored, slide] as const
}

const useStyles = makeStyles(({margins}) => ({
  frame: {padding: margins.m, gap: margins.m},
  withoutPreview: {paddingBottom: 0},
  row: {flexDirection: 'row', alignItems: 'center', gap: margins.m},
}))
