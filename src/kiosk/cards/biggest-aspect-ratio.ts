import {useEffect, useState} from 'react'

import {FileLog} from '#/core/file-log/file-log'
import {getSourceUri} from '#/core/file-system/app-paths'
import {pathExists} from '#/core/file-system/files'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {useCanLoadFiles} from '#/platform/use-can-load-files'
import {measureImage} from '#/ui/images/image-size'

const UNKNOWN = -1

function logError(step: string, message: string, path: string, error: unknown) {
  FileLog.error(`UNEXPECTED_ERROR in getImageAspectRatios when ${step}: ${String(error)}`)
  AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error, {message, debug: {imgSource: path}})})
}

async function getAspectRatio(path: string) {
  try {
    if (!(await pathExists(path))) return UNKNOWN
  } catch (error) {
    logError(`checking ${path} existence`, 'Could not check for image existence in aspect getImageAspectRatios', path, error)
    return UNKNOWN
  }
  try {
    const {width, height} = await measureImage(getSourceUri(path).uri)
    return width / height
  } catch (error) {
    logError(`getting Image Size for ${path}`, 'Could not get size for image in getImageAspectRatios', path, error)
    return UNKNOWN
  }
}

/** Returns the aspect ratio of the widest cover. Files that can't be read are ignored; the result is -1 if none can be read. */
const getBiggestAspectRatio = async (paths: string[]) => Math.max(UNKNOWN, ...(await Promise.all(paths.map(getAspectRatio))))

/**
 * Returns the aspect ratio of the widest cover, or undefined before the first measurement. The covers are measured again when
 * `paths` or `trigger` change. Meanwhile, the previous ratio is returned, and `isUpToDate` is false.
 */
export function useBiggestAspectRatio(paths: string[], trigger: unknown) {
  // A string, because `paths` is a new array on each render.
  const joinedPaths = paths.join('\n')
  const canLoadFiles = useCanLoadFiles()
  const [measurement, setMeasurement] = useState<{joinedPaths: string; trigger: unknown; ratio: number}>()
  useEffect(() => {
    if (!canLoadFiles) return undefined
    let isLatest = true
    void getBiggestAspectRatio(joinedPaths ? joinedPaths.split('\n') : []).then(ratio => {
      if (isLatest) setMeasurement({joinedPaths, trigger, ratio})
    })
    return () => void (isLatest = false)
  }, [canLoadFiles, joinedPaths, trigger])
  const isUpToDate = measurement?.joinedPaths === joinedPaths && measurement.trigger === trigger
  return {aspectRatio: measurement?.ratio, isUpToDate}
}
