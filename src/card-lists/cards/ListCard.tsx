/*
 * Wraps the content of a card in a touchable row and draws the lines between the rows.
 */
import type {ReactNode} from 'react'

import {Touchable} from '#/ui/buttons/Touchable'
import {makeStyles} from '#/ui/theme/make-styles'

import type {CardProps} from './card.types'

type Props = Pick<CardProps, 'openCard' | 'isFirst' | 'isLast'> & {children: ReactNode}

/** A full-width card with a separator line below it, unless it is the last one. */
export function ListCard({openCard, isFirst, isLast, children}: Props) {
  const styles = useStyles()
  // Just the first card has a line above it, so neighbours never draw two lines at one edge. Of
  // three cards, the first has lines above and below, the second below, the third none.
  return (
    <Touchable onPress={openCard} style={[styles.card, isFirst && styles.first, !isLast && styles.separated]}>
      {children}
    </Touchable>
  )
}

const useStyles = makeStyles(({tokens}) => ({
  card: {width: '100%', alignItems: 'center', backgroundColor: tokens.ColorBackgroundLayer1},
  first: {borderTopWidth: 1, borderTopColor: tokens.ColorListSeparator},
  separated: {borderBottomWidth: 1, borderBottomColor: tokens.ColorListSeparator},
}))
