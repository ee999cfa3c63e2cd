/*
 * Wraps the transporter picker in a section; state and loading stay inside the picker.
 */
import {TransporterPicker} from '#/settings/developer/TransporterPicker'
import type {ListItemSection} from '#/ui/list/ListItemList'

export const getLoggingDevSettings = (): ListItemSection => ({title: 'Logging', items: [<TransporterPicker key="transporter" />]})
