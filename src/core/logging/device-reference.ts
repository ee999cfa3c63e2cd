import {IS_UAT_BUILD} from '#/core/constants'
import {device} from '#/platform/device'

/** Id of this device for logs, support, backend and analytics. */
export const getDeviceReference = () => device.uniqueId + (IS_UAT_BUILD ? '_UAT' : '')
