import {getPermissionForCmpVendorId, getPermissionForVendor} from '#/analytics/engines/consent'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'

import {CMPManager} from './cmp-manager'

export const consent: Feature = {
  provides: [
    provide(getPermissionForVendor, vendor => CMPManager.getInstance().getPermissionForVendor(vendor)),
    provide(getPermissionForCmpVendorId, id => CMPManager.getInstance().getPermissionForCmpVendorId(id)),
  ],
}
