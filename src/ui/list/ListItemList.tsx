import {cloneElement, Fragment, memo} from 'react'
import {FlatList, View} from 'react-native'

import {PlayerSpacer} from '#/ui/layout/PlayerSpacer'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'

import type {Row} from './List'
import {FooterSeparator, ItemSeparatorWrap} from './separators'

export type ListItemSection = {title?: string; footer?: string; items: readonly Row[]}

type RowOptions = {isDetail?: boolean; useDividers?: boolean}
type Props = RowOptions & {
  items: readonly ListItemSection[]
  /** For long lists: uses a `FlatList`, which renders only the first sections at once. */
  useFlatList?: boolean
  initialNbFlatListItemsToRender?: number
}

/** Rows in sections with titles. */
export const ListItemList = memo(function ListItemList({
  items,
  isDetail = false,
  useDividers: hasDividers = true,
  useFlatList: isFlatList = false,
  initialNbFlatListItemsToRender = 2,
}: Props) {
  const rowOptions = {isDetail, useDividers: hasDividers}
  if (!isFlatList) {
    return (
      <View style={{flex: 1}}>
        {items.map((section, index) => (
          <Section key={index} {...rowOptions} section={section} index={index} />
        ))}
      </View>
    )
  }
  return (
    <FlatList
      data={items}
      keyExtractor={(_, index) => String(index)}
      ListFooterComponent={PlayerSpacer}
      initialNumToRender={initialNbFlatListItemsToRender}
      renderItem={({item, index}) => <Section {...rowOptions} section={item} index={index} />}
    />
  )
})

type SectionProps = RowOptions & {section: ListItemSection; index: number}

/** Rows with a title. In a detail view (`isDetail`), a text follows the rows instead of a bar. */
function Section({section: {title, footer, items}, index, isDetail, useDividers: hasDividers}: SectionProps) {
  const styles = useStyles()
  return (
    <>
      <View style={styles.header}>
        <DefaultText role="heading" aria-level={2} text={title} style={styles.title} />
      </View>
      {items.map((row, rowIndex) => {
        const isLast = rowIndex === items.length - 1
        return (
          <Fragment key={`${index}-${rowIndex}`}>
            {cloneElement(row, {isDetail, isFirst: rowIndex === 0, isLast})}
            {hasDividers && !isLast && <ItemSeparatorWrap />}
          </Fragment>
        )
      })}
      {isDetail ? <DefaultText text={footer} style={styles.footer} /> : <FooterSeparator />}
    </>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes}, componentSettings) => {
  const {textTransform, fontSize, lineHeight, fontWeight} = componentSettings.listItemList.sectionTitle
  return {
    header: {paddingVertical: margins.xs, paddingHorizontal: margins.m},
    title: {
      textTransform,
      fontSize,
      lineHeight,
      fontWeight,
      color: tokens.ColorListSectiontitleText,
      letterSpacing: tokens.SizeListSectiontitleLetterSpacing,
    },
    footer: {color: tokens.ColorTextSubdued, fontSize: fontSizes.s, lineHeight: 25, margin: margins.m, marginBottom: 0},
  }
})
