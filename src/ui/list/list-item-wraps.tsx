import {View, type ViewProps} from 'react-native'

import {useTheme} from '#/ui/theme/theme-context'

import {listItemWrapStyle, type RowLook} from './list-item-wrap-style'
import {ListItemBase, type ListItemBaseProps} from './ListItemBase'

export const useListItemWrapStyle = (row: RowLook) => listItemWrapStyle(useTheme(), row)

export function ListItemWrap({colorType, style, ...props}: ListItemBaseProps & RowLook) {
  const rowStyle = useListItemWrapStyle({...props, colorType})
  return <ListItemBase {...props} style={[rowStyle, style]} />
}

export function ListItemViewWrap({type, isFirst, isLast, isDetail: _, colorType, style, ...props}: ViewProps & RowLook) {
  const rowStyle = useListItemWrapStyle({type, isFirst, isLast, colorType})
  return <View {...props} style={[rowStyle, style]} />
}
