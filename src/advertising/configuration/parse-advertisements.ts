import {AdvertisementsLogger} from '#/core/logging/typed-loggers'
import type {AdvertisementsConfig as RemoteAdvertisements} from '#/core/remote-config/getters'
import {isRecord} from '#/core/store/merge-objects'

import type {
  AdsConfig,
  AdUnitRequest,
  AdvertisementsConfig,
  BannerAdEntry,
  EAdvertisementsProvider,
  ReaderAdsEntry,
} from './advertisements.types'

function parseEntries<Entry extends object>(value: unknown, isValid = (_: Entry) => true): Entry[] {
  if (value === undefined || value === null) return []
  const entries: unknown[] = Array.isArray(value) ? value : [value]
  const validEntries = entries.filter((entry): entry is Entry => isRecord(entry) && isValid(entry as Entry))
  if (validEntries.length < entries.length) {
    const message = `${entries.length - validEntries.length} invalid entries of the advertising configuration were ignored`
    AdvertisementsLogger.warn({action: 'UNEXPECTED_ERROR', message})
  }
  return validEntries
}

const hasPosition = ({adPosition}: {adPosition: unknown}) => Number.isInteger(adPosition)
const isAdUnitRequest = (ad: AdUnitRequest) => typeof ad.adUnitId === 'string' && hasPosition(ad)

const parseReaderEntry = (entry: ReaderAdsEntry): ReaderAdsEntry => ({
  ...entry,
  ads: parseEntries<AdUnitRequest>(entry.ads, isAdUnitRequest),
  bannerAds: parseEntries<BannerAdEntry>(entry.bannerAds, hasPosition),
})

/** Drops invalid entries of the remote configuration, so that they don't affect the others. */
export const parseAdvertisements = (remote: RemoteAdvertisements[]): AdvertisementsConfig =>
  remote.map(({adsProvider, adsConfig}) => {
    const config = (isRecord(adsConfig) ? adsConfig : {}) as AdsConfig
    return {
      adsProvider: adsProvider as EAdvertisementsProvider,
      adsConfig: {...config, reader: parseEntries<ReaderAdsEntry>(config.reader).map(parseReaderEntry)},
    }
  })
