import {isTablet} from '#/core/device/device-info'
import {getAssetPath} from '#/core/file-system/app-paths'
import type {ColorScheme} from '#/platform/appearance.types'

import {useMode} from './preference-hooks'

type ByMode = {light?: string; dark?: string; default?: string}

/** A bundled image: one for all cases, or one per colour mode or device type. */
export type ThemedAsset = string | ByMode | {phone: string | ByMode; tablet: string | ByMode}

export function resolveThemedAsset(asset: ThemedAsset | undefined, mode: ColorScheme | undefined): string | undefined {
  if (!asset) return undefined
  if (typeof asset === 'string') return getAssetPath(asset)
  if ('phone' in asset && 'tablet' in asset) return resolveThemedAsset(isTablet() ? asset.tablet : asset.phone, mode)
  const name = (mode && asset[mode]) || asset.default
  return name && getAssetPath(name)
}

export const useThemedAssetPath = (asset?: ThemedAsset) => resolveThemedAsset(asset, useMode())
