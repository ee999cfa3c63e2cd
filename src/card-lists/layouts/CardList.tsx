import {memo} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {ExternalCardList} from '#/backend/card-lists/card-list.types'
import {EExternalCardListType} from '#/card-lists/card-enums'
import {getCardListMetadataFromCardList} from '#/card-lists/card-list-config'
import {CardFactory} from '#/card-lists/cards/CardFactory'
import {hasTabNavigator} from '#/core/navigation/modules'
import {makeStyles} from '#/ui/theme/make-styles'
import {useComponentSettings} from '#/ui/theme/theme-context'

import {CardListTitle} from './CardListTitle'

interface Props {
  list: ExternalCardList
  /** Route name of the current screen. */
  route?: string
}

/** A list with its heading. The cards are in a column or in a grid. */
export const CardList = memo(function CardList(props: Props) {
  const isGrid = props.list.type === EExternalCardListType.MULTI_CARD_PER_ROW
  return isGrid ? <MultiCardList {...props} /> : <SingleCardList {...props} />
})

function SingleCardList({list, route}: Props) {
  return (
    <View style={useBottomPadding()}>
      <CardListTitle list={list} />
      <Cards list={list} route={route} partOfGrid={false} />
    </View>
  )
}

function MultiCardList({list, route}: Props) {
  const styles = useStyles()
  return (
    <View style={useBottomPadding()}>
      <CardListTitle list={list} />
      <View style={styles.grid}>
        <Cards list={list} route={route} partOfGrid />
      </View>
    </View>
  )
}

function Cards({list, route, partOfGrid}: Props & {partOfGrid: boolean}) {
  const {showTitleBorder: isBordered} = useComponentSettings().cardlistsScreen
  const cards = list.cards ?? []
  return cards.map((card, index) => (
    <CardFactory
      key={index}
      cardInfo={card}
      cardListMetadata={getCardListMetadataFromCardList(list)}
      screenRoute={route}
      partOfGrid={partOfGrid}
      // Adds a line above the first card, which only the bordered design has.
      isFirst={isBordered && index === 0}
      isLast={index === cards.length - 1}
    />
  ))
}

/** Adds the bottom inset, unless the tab bar already covers it. */
function useBottomPadding() {
  const {bottom} = useSafeAreaInsets()
  return {paddingBottom: hasTabNavigator ? 0 : bottom}
}

const useStyles = makeStyles(({margins}) => ({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-around',
    alignItems: 'flex-end',
    gap: margins.s,
    padding: margins.xs,
  },
}))
