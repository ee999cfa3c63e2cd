import {cloneElement, memo, type ReactElement} from 'react'
import {FlatList, type FlatListProps} from 'react-native'

import type {RowPosition} from './row-position'
import {ItemSeparatorWrap} from './separators'

export type Row = ReactElement<RowPosition>

export type ListProps = Omit<FlatListProps<Row>, 'data' | 'renderItem'> & {
  data: readonly Row[]
  isDetail?: boolean
  itemSeparatorColor?: string
}

/**
 * A `FlatList` of rows. The first row has rounded top corners, and the last one rounded bottom corners. Each row receives
 * `isDetail`: whether the list is part of a detail view.
 */
export const List = memo(function List({data, isDetail = false, itemSeparatorColor, ...props}: ListProps) {
  return (
    <FlatList
      ItemSeparatorComponent={() => <ItemSeparatorWrap color={itemSeparatorColor} />}
      {...props}
      data={data}
      renderItem={({item, index}) =>
        cloneElement(item, {isDetail, type: 'list', isFirst: index === 0, isLast: index === data.length - 1})
      }
    />
  )
})
