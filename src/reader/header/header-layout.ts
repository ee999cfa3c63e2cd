import {config} from '#/core/config/config'
import type {ReaderHeaderOverride, ReaderHeaderSlots} from '#/core/config/groups/reader'
import type {EManifestFormat} from '#/core/config/reading-formats'

export interface HeaderSituation {
  deviceType: 'phone' | 'tablet'
  publicationFormat?: EManifestFormat
  /** Number of the newspaper or magazine. If it is unknown, the overrides for all newspapers and magazines match. */
  titlePosition?: number | string | null
}

const createOverrideFilter =
  ({deviceType, publicationFormat, titlePosition}: HeaderSituation) =>
  ({specifier}: ReaderHeaderOverride) => {
    const isForDevice = !specifier.deviceType || specifier.deviceType === deviceType
    const isForFormat = !specifier.publicationFormat || specifier.publicationFormat === publicationFormat
    const isPositionKnown = titlePosition !== undefined && titlePosition !== null
    const isForPosition =
      !isPositionKnown || (specifier.publicationTitlePositions?.some(position => position === titlePosition) ?? true)
    return isForDevice && isForFormat && isForPosition
  }

/**
 * Returns the items for the left, middle and right of the header. If an override matches the situation, its parts replace those
 * of the base layout.
 */
export function getViewerHeaderConfigs(situation: HeaderSituation): ReaderHeaderSlots {
  const {base, overrides = []} = config.reader.header
  return overrides
    .filter(createOverrideFilter(situation))
    .reduce((layout, {headerConfig}) => ({...layout, ...headerConfig}), base)
}
