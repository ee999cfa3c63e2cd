import {clientIcons as quilletIcons} from '../quillet/icons'

// These come from the platform: the chevron of the region choice, and a download sign that shows on dark covers.
const {chevronRight: _chevron, toDownload: _download, ...others} = quilletIcons

export const clientIcons = others
