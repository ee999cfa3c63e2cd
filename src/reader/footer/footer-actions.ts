import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'

/** The buttons in the footer below printed pages. Undefined if there is no footer. */
export const getReplicaFooterActions = () => config.reader.replicaPageFooter?.[isTablet() ? 'tablet' : 'phone']?.actions
