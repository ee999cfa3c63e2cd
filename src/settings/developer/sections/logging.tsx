import {TransporterPicker} from '#/settings/developer/TransporterPicker'
import type {ListItemSection} from '#/ui/list/ListItemList'

export const getLogging = (): ListItemSection => ({title: 'Logging', items: [<TransporterPicker key="transporter" />]})
