import {files} from '#/platform/files'

import {OrbelFSError} from './fs-error'

export const getFreeDiskSpace = async () => {
  try {
    return await files.getFreeSpace()
  } catch (originalError) {
    throw new OrbelFSError({message: 'Unable to determine free disk space', originalError})
  }
}
