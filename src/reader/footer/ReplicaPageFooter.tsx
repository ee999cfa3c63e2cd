import {type ComponentType} from 'react'
import {View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'

import type {ReplicaFooterAction} from '#/core/config/groups/reader'
import type {HeaderItemProps} from '#/reader/header/item.types'
import {makeStyles} from '#/ui/theme/make-styles'

import {getReplicaFooterActions} from './footer-actions'
import {ViewerEditionNavigationButton} from './ViewerEditionNavigationButton'
import {ViewerPdfShareButton} from './ViewerPdfShareButton'

const buttons: Readonly<Record<ReplicaFooterAction, ComponentType<HeaderItemProps>>> = {
  sharing: ViewerPdfShareButton,
  editionNavigation: ViewerEditionNavigationButton,
}

/** The bar below printed pages, with the configured actions. Extends to the bottom of the screen. */
export function ReplicaPageFooter(props: HeaderItemProps) {
  const styles = useStyles()
  const {bottom} = useSafeAreaInsets()
  const actions = getReplicaFooterActions()
  if (!actions) return <View style={{height: bottom}} />
  return (
    <View style={[styles.bar, {paddingBottom: bottom}]}>
      {actions.map(name => {
        const Button = buttons[name]
        return <Button key={name} {...props} />
      })}
    </View>
  )
}

const useStyles = makeStyles(({tokens, margins}) => ({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    gap: margins.m,
    paddingHorizontal: margins.m,
    backgroundColor: tokens.ColorBackgroundLayer1,
    borderTopWidth: 1,
    borderTopColor: tokens.ColorBorderDefault,
  },
}))
