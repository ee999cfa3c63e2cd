import type {ComponentType} from 'react'
import {View} from 'react-native'

import type {SliderType} from '#/core/config/groups/archive'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

type Props = {text: string; isActive: boolean}

/** The text type for which the theme defines the font of headings. */
const HEADING_FONT = 'titleCpList'

function TabText({text, isActive, isBold}: Props & {isBold: boolean}) {
  const styles = useStyles()
  return (
    <DefaultText
      type={HEADING_FONT}
      text={text}
      numberOfLines={1}
      style={[styles.text, isActive && styles.activeText, isBold && styles.boldText]}
    />
  )
}

function HorizontalSwiperBoldItem(props: Props) {
  const styles = useStyles()
  return (
    <View style={styles.boldTab}>
      <TabText {...props} isBold={props.isActive} />
    </View>
  )
}

function HorizontalSwiperPillItem(props: Props) {
  const styles = useStyles()
  return (
    <View style={styles.pillFrame}>
      {/* The `key` remounts the view when the tab becomes active or inactive: if only the background changed, Android would keep the old shape. */}
      <View key={String(props.isActive)} style={[styles.pill, props.isActive && styles.activePill]}>
        <TabText {...props} isBold={false} />
      </View>
    </View>
  )
}

function HorizontalSwiperUnderlineItem(props: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.underline, props.isActive && styles.activeUnderline]}>
      <TabText {...props} isBold={props.isActive} />
    </View>
  )
}

export const swiperItems: Record<SliderType, ComponentType<Props>> = {
  bold: HorizontalSwiperBoldItem,
  pill: HorizontalSwiperPillItem,
  underline: HorizontalSwiperUnderlineItem,
}

const useStyles = makeStyles(({tokens, margins, lineHeights, weights}) => ({
  text: {
    color: tokens.ColorSwiperitemTextInactive,
    fontSize: tokens.SizeHorizontalSwiperFontSize,
    letterSpacing: tokens.SizeHorizontalSwiperFontLetterSpacing,
    lineHeight: lineHeights.m,
  },
  activeText: {color: tokens.ColorSwiperitemTextActive},
  boldText: {fontWeight: weights.bold},
  boldTab: {paddingVertical: margins.m},
  pillFrame: {paddingVertical: margins.xs},
  pill: {
    borderRadius: 25,
    paddingVertical: margins.xs,
    paddingHorizontal: margins.s,
    backgroundColor: tokens.ColorBackgroundTransparent,
  },
  activePill: {backgroundColor: tokens.ColorSwiperitemBackgroundcolorActive},
  underline: {
    paddingTop: margins.m,
    paddingHorizontal: margins.m,
    paddingBottom: margins.s,
    borderBottomWidth: margins.xxs,
    borderBottomColor: tokens.ColorBackgroundTransparent,
  },
  activeUnderline: {borderBottomColor: tokens.ColorSwiperitemBackgroundcolorActive},
}))
