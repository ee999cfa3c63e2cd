import type {ComponentProps} from 'react'

import {ListItemPicker} from './ListItemPicker'

type Props = Omit<ComponentProps<typeof ListItemPicker<string>>, 'values'> & {values?: readonly string[]}

const none: readonly string[] = []

/** A row to pick a text in, as wide as the texts need. */
export const ListItemTextPicker = ({values = none, ...props}: Props) => <ListItemPicker {...props} values={values} />
