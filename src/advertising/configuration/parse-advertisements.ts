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

function keep<Entry extends object>(value: unknown, isSound = (_: Entry) => true): Entry[] {
  if (value === undefined || value === null) return []
  const list: unknown[] = Array.isArray(value) ? value : [value]
  const sound = list.filter((entry): entry is Entry => isRecord(entry) && isSound(entry as Entry))
  if (sound.length < list.length) {
    const message = `${list.length - sound.length} invalid entries of the advertising configuration were ignored`
    AdvertisementsLogger.warn({action: 'UNEXPECTED_ERROR', message})
  }
  return sound
}

const hasPlace = ({adPosition}: {adPosition: unknown}) => Number.isInteger(adPosition)
const isRequest = (ad: AdUnitRequest) => typeof ad.adUnitId === 'string' && hasPlace(ad)

const readEntry = (entry: ReaderAdsEntry): ReaderAdsEntry => ({
  ...entry,
  ads: keep<AdUnitRequest>(entry.ads, isRequest),
  bannerAds: keep<BannerAdEntry>(entry.bannerAds, hasPlace),
})

/** Drops invalid entries of the remote configuration, so that they don't affect the others. */
export const parseAdvertisements = (remote: RemoteAdvertisements[]): AdvertisementsConfig =>
  remote.map(({adsProvider, adsConfig}) => {
    const config = (isRecord(adsConfig) ? adsConfig : {}) as AdsConfig
    return {
      adsProvider: adsProvider as EAdvertisementsProvider,
      adsConfig: {...config, reader: keep<ReaderAdsEntry>(config.reader).map(readEntry)},
    }
  })
