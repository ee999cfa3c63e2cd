import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'

/** The actions below printed pages. Without any, there is no footer. */
export const getReplicaFooterActions = () => config.reader.replicaPageFooter?.[isTablet() ? 'tablet' : 'phone']?.actions
