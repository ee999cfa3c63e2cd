import {type ReactNode, useRef, useState} from 'react'
import {type LayoutChangeEvent, View} from 'react-native'

import {HeaderMoreActionsIcon} from '#/ui/icons/icons'
import {makeStyles} from '#/ui/theme/make-styles'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

import {type Anchor, HeaderActionsMenu} from './HeaderActionsMenu'

export interface HeaderAction {
  key: string
  node: ReactNode
}

interface Props {
  actions: HeaderAction[]
  openAccessibilityLabel: string
  closeAccessibilityLabel: string
  direction?: 'horizontal' | 'vertical'
}

const widthOf = ({nativeEvent}: LayoutChangeEvent) => nativeEvent.layout.width

/** A row of header buttons. If there is too little space, a single button opens them as a menu. */
export function CollapsibleHeaderActions({actions, openAccessibilityLabel, closeAccessibilityLabel, direction}: Props) {
  const styles = useStyles()
  const button = useRef<View>(null)
  const [room, setRoom] = useState<number>()
  const [widths, setWidths] = useState<Record<string, number>>({})
  const [anchor, setAnchor] = useState<Anchor>()

  const total = actions.reduce((sum, {key}) => sum + (widths[key] ?? 0), 0)
  const isMeasured = room !== undefined && actions.every(({key}) => key in widths)
  const isFolded = isMeasured && actions.length > 1 && total > room

  const open = () =>
    button.current?.measureInWindow((x, y, width, height) => {
      setAnchor({x, y, width, height})
    })
  const keepWidth = (key: string, width: number) => setWidths(known => (known[key] === width ? known : {...known, [key]: width}))

  return (
    <View testID="HeaderActions-Container" style={styles.container} onLayout={event => setRoom(widthOf(event))}>
      {isFolded ? (
        <View ref={button} collapsable={false}>
          <HeaderButton
            testID="HeaderActions-MoreButton"
            aria-label={openAccessibilityLabel}
            aria-expanded={false}
            icon={<HeaderMoreActionsIcon />}
            onPress={open}
          />
        </View>
      ) : (
        <View style={[styles.row, !isMeasured && styles.unmeasured]}>
          {actions.map(({key, node}) => (
            <View
              key={key}
              testID={`HeaderActions-Action-${key}`}
              style={styles.action}
              onLayout={event => keepWidth(key, widthOf(event))}
            >
              {node}
            </View>
          ))}
        </View>
      )}
      {anchor && (
        <HeaderActionsMenu
          actions={actions}
          anchor={anchor}
          total={total}
          direction={direction}
          label={openAccessibilityLabel}
          closeAccessibilityLabel={closeAccessibilityLabel}
          onClosed={() => setAnchor(undefined)}
        />
      )}
    </View>
  )
}

const useStyles = makeStyles(() => ({
  container: {flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end'},
  row: {flexDirection: 'row', alignItems: 'center'},
  unmeasured: {opacity: 0, pointerEvents: 'none'},
  action: {flexShrink: 0},
}))
