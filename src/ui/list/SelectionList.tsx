import {View} from 'react-native'

import {isTablet} from '#/core/device/device-info'
import {useTheme} from '#/ui/theme/theme-context'

import {SelectableItem} from './SelectableItem'

type SelectionListItem = {key: string; value: string}

type SelectionListContainerOptions = {useVerticalPadding?: boolean; useHorizontalPadding?: boolean}

type Props = {
  items: readonly SelectionListItem[]
  /** With an index outside the list, no item is selected. */
  selectedIndex: number
  onValueChanged: (index: number) => void
  containerOptions?: SelectionListContainerOptions
  testID?: string
  itemSeparatorColor?: string
  'aria-label'?: string
}

/** A list of radio buttons. */
export function SelectionList({
  items,
  selectedIndex,
  onValueChanged,
  containerOptions: {useVerticalPadding: hasVerticalPadding = false, useHorizontalPadding: hasHorizontalPadding = true} = {},
  testID = '',
  itemSeparatorColor,
  ...props
}: Props) {
  const {margins} = useTheme()
  const padding = {
    paddingVertical: hasVerticalPadding ? margins.l : 0,
    paddingHorizontal: hasHorizontalPadding && !isTablet() ? margins.m : 0,
  }
  return (
    <View {...props} role="radiogroup" testID={testID} style={padding}>
      {items.map(({key, value}, index) => (
        <SelectableItem
          key={key}
          label={value}
          isSelected={index === selectedIndex}
          isLast={index === items.length - 1}
          itemSeparatorColor={itemSeparatorColor}
          testID={`${testID}Item${index}`}
          onPress={() => onValueChanged(index)}
        />
      ))}
    </View>
  )
}
