import {EArchiveType, EKioskPublicationType} from '#/core/config/kiosk-enums'
import {readLanguageSetting} from '#/core/config/languages'
import {buildSettings} from '#/platform/build-settings'
import {config as titleConfig} from '#title/config'

import type {ProgressBarType} from './groups/reader'
import {mergeLayers} from './merge'
import {platformDefaults} from './platform-defaults'
import type {AppConfig} from './types'

/** Constant at run time: neither the remote configuration nor the developer settings change it. */
export const config: AppConfig = mergeLayers(platformDefaults, titleConfig, {
  defaultLanguage: readLanguageSetting(buildSettings.APP_LANGUAGE),
})

/** Whether the app shows special editions. Their publication list has its own download token. */
export const isHorsSeriesEnabled = () =>
  config.kiosk.sliders.some(slider => slider.type === EKioskPublicationType.HORS_SERIES) ||
  config.archive.tabs.some(tab => tab.type === EArchiveType.HORS_SERIES)

/**
 * Replaces the brand code, which is between the first two hyphens of a backend URL. If that code has capital letters, the URL stays
 * unchanged.
 */
export function replaceBrandproductInUrl(url: string, brandproduct: string) {
  if (!/^[a-z]+$/i.test(brandproduct)) {
    throw new Error(`Invalid brandproduct code, it should only contain letters (${brandproduct})`)
  }
  const currentBrandproduct = /-([^-]*)-/.exec(url)?.[1]
  if (currentBrandproduct === undefined) throw new Error(`Unable to match a brandproduct from URL (${url})`)
  return url.replace(`-${currentBrandproduct.toLowerCase()}-`, `-${brandproduct.toLowerCase()}-`)
}

/** A stepper has one step per section or page. With more than 50 steps it is displayed as a continuous bar. */
export function getProgressBarType(type: ProgressBarType, count: number): ProgressBarType {
  if (type === 'none') return type
  return count > 50 ? 'continuous' : type
}
