import {IS_UAT_BUILD} from '#/core/constants'
import {device} from '#/platform/device'

/** The one identifier of this device towards logs, support, backend and analytics. */
export const getDeviceReference = () => device.uniqueId + (IS_UAT_BUILD ? '_UAT' : '')
