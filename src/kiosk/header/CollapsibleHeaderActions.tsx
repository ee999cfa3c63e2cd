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

const getLayoutWidth = ({nativeEvent}: LayoutChangeEvent) => nativeEvent.layout.width

/** A row of header buttons. If there is too little space, a single button opens them as a menu. */
export function CollapsibleHeaderActions({actions, openAccessibilityLabel, closeAccessibilityLabel, direction}: Props) {
  const styles = useStyles()
  const button = useRef<View>(null)
  const [availableWidth, setAvailableWidth] = useState<number>()
  const [actionWidths, setActionWidths] = useState<Record<string, number>>({})
  const [anchor, setAnchor] = useState<Anchor>()

  const totalWidth = actions.reduce((sum, {key}) => sum + (actionWidths[key] ?? 0), 0)
  const isMeasured = availableWidth !== undefined && actions.every(({key}) => key in actionWidths)
  const isCollapsed = isMeasured && actions.length > 1 && totalWidth > availableWidth

  const openMenu = () =>
    button.current?.measureInWindow((x, y, width, height) => {
      setAnchor({x, y, width, height})
    })
  const updateActionWidth = (key: string, width: number) =>
    setActionWidths(previousWidths => (previousWidths[key] === width ? previousWidths : {...previousWidths, [key]: width}))

  return (
    <View testID="HeaderActions-Container" style={styles.container} onLayout={event => setAvailableWidth(getLayoutWidth(event))}>
      {isCollapsed ? (
        <View ref={button} collapsable={false}>
          <HeaderButton
            testID="HeaderActions-MoreButton"
            aria-label={openAccessibilityLabel}
            aria-expanded={false}
            icon={<HeaderMoreActionsIcon />}
            onPress={openMenu}
          />
        </View>
      ) : (
        <View style={[styles.row, !isMeasured && styles.unmeasured]}>
          {actions.map(({key, node}) => (
            <View
              key={key}
              testID={`HeaderActions-Action-${key}`}
              style={styles.action}
              onLayout={event => updateActionWidth(key, getLayoutWidth(event))}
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
          totalWidth={totalWidth}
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
