import type {ComponentProps} from 'react'

import {ListItemPicker} from './ListItemPicker'

type Props = Omit<ComponentProps<typeof ListItemPicker<string>>, 'values'> & {values?: readonly string[]}

const none: readonly string[] = []

/** A row with a picker for texts. `values` may be missing. */
export const ListItemTextPicker = ({values = none, ...props}: Props) => <ListItemPicker {...props} values={values} />
