import {memo} from 'react'

import {ListItem, type ListItemProps} from './ListItem'
import {ValuePicker} from './ValuePicker'

type Props<Value> = Omit<ListItemProps, 'value' | 'rightComponent'> & {
  selectedValue?: Value
  onValueChange: (value: Value) => void
  values: readonly Value[]
  width?: number
}

function PickerRow<Value extends number | string>({selectedValue, onValueChange, values, width, ...props}: Props<Value>) {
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
}

/** A row with a picker for a number or a text. */
export const ListItemPicker = memo(PickerRow) as typeof PickerRow
