import {config} from '#/core/config/config'
import type {ReaderHeaderOverride, ReaderHeaderSlots} from '#/core/config/groups/reader'
import type {EManifestFormat} from '#/core/config/reading-formats'

export interface HeaderSituation {
  deviceType: 'phone' | 'tablet'
  publicationFormat?: EManifestFormat
  /** An edition without one passes the test for it. */
  titlePosition?: number | string
}

const matches =
  ({deviceType, publicationFormat, titlePosition}: HeaderSituation) =>
  ({specifier}: ReaderHeaderOverride) =>
    (!specifier.deviceType || specifier.deviceType === deviceType) &&
    (!specifier.publicationFormat || specifier.publicationFormat === publicationFormat) &&
    (!specifier.publicationTitlePositions ||
      titlePosition === undefined ||
      specifier.publicationTitlePositions.some(position => position === titlePosition))

/** The items of each place: the base layout with every matching override over it. */
export function getViewerHeaderConfigs(situation: HeaderSituation): ReaderHeaderSlots {
  const {base, overrides = []} = config.reader.header
  return overrides.filter(matches(situation)).reduce((layout, {headerConfig}) => ({...layout, ...headerConfig}), base)
}
