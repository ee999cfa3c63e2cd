import {getPermissionForCmpVendorId} from '#/analytics/engines/consent'
import {FileLog} from '#/core/file-log/file-log'
import {tagManager} from '#/platform/tag-manager'

/** Passes the user's consent to the tag manager, for each vendor that receives data from it. */
export async function passConsents(consentMap: Record<string, string>) {
  const consents = await Promise.all(
    Object.entries(consentMap).map(async ([id, name]) => [name, await getPermissionForCmpVendorId(id)] as const),
  )
  const grantedCount = consents.filter(([, isGranted]) => isGranted).length
  FileLog.info(`CMP - Jentis downstream vendors: ${grantedCount}/${consents.length} granted`)
  await tagManager.setConsents(Object.fromEntries(consents))
}
