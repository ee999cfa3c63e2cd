import {config} from '#/core/config/config'
import {getFreeDiskSpace} from '#/core/file-system/free-space'

import {WebViewSharedStorage} from './shared-storage'

const UNITS = ['B', 'KB', 'MB', 'GB', 'TB']

const toBytes = (amount: number, unit: string) => amount * 1024 ** UNITS.indexOf(unit.toUpperCase())

/** The configured storage limit in bytes. 0 means that there is no limit except for the free space of the device. */
const getAllotedSpaceInBytesForSharedStorage = () => toBytes(config.sharedStorage.allottedSpaceMb || 0, 'MB')

const getUsedSpaceInBytesForSharedStorage = () => WebViewSharedStorage.getStorageSizeInBytes()

export async function getStorageUsage() {
  return {
    storage_bytes_used: await getUsedSpaceInBytesForSharedStorage(),
    total_storage_bytes: getAllotedSpaceInBytesForSharedStorage(),
  }
}

export async function hasAvailableSpace(payload: object) {
  const limitBytes = getAllotedSpaceInBytesForSharedStorage()
  const freeBytes = await getFreeDiskSpace()
  const payloadBytes = new TextEncoder().encode(JSON.stringify(payload)).length
  const hasLimit = limitBytes !== 0
  if (!hasLimit) return payloadBytes <= freeBytes
  const remainingBytes = limitBytes - (await getUsedSpaceInBytesForSharedStorage())
  return payloadBytes <= Math.min(remainingBytes, freeBytes)
}
