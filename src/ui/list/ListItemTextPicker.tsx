import {memo} from 'react'

import {ListItem, type ListItemProps} from './ListItem'
import {ValuePicker} from './ValuePicker'

type Props = Omit<ListItemProps, 'value' | 'rightComponent'> & {
  selectedValue?: string
  width?: number
  onValueChange: (value: string) => void
  values?: readonly string[]
}

/** A row to pick a text in, as wide as the texts need. */
export const ListItemTextPicker = memo(function ListItemTextPicker({
  selectedValue,
  width,
  onValueChange,
  values = [],
  ...props
}: Props) {
  return (
    <ListItem
      {...props}
      rightComponent={() => (
        <ValuePicker
          accessibilityLabel={props.label}
          values={values}
          selectedValue={selectedValue}
          onValueChange={onValueChange}
          width={width}
        />
      )}
    />
  )
})
