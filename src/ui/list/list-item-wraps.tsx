import {View, type ViewProps} from 'react-native'

import {useTheme} from '#/ui/theme/theme-context'

import {listItemWrapStyle, type RowLook} from './list-item-wrap-style'
import {ListItemBase, type ListItemBaseProps} from './ListItemBase'

export const useListItemWrapStyle = (look: RowLook) => listItemWrapStyle(useTheme(), look)

export function ListItemWrap({colorType, style, ...props}: ListItemBaseProps & RowLook) {
  const shared = useListItemWrapStyle({...props, colorType})
  return <ListItemBase {...props} style={[shared, style]} />
}

export function ListItemViewWrap({type, isFirst, isLast, isDetail: _, colorType, style, ...props}: ViewProps & RowLook) {
  const shared = useListItemWrapStyle({type, isFirst, isLast, colorType})
  return <View {...props} style={[shared, style]} />
}
