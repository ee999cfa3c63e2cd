export type MarketingSdk = {
  registerPush: () => void
  setPushRegistrationId: (token: string) => void
  setProfileAttribute: (attribute: {name: string; value: unknown; scope: 'app' | 'org'}) => void
  triggerInAppMessage: (message: {triggerName: string; attributes?: Record<string, string>}) => void
  tagEvent: (event: {name: string; attributes?: Record<string, string>}) => void
  setCustomDimension: (dimension: {dimension: number; value: string}) => void
  setOptedOut: (optedOut: boolean) => void
}

let installedSdk: MarketingSdk | undefined

/**
 * Undefined in current builds, because they contain no marketing SDK. An integration can register one with `installMarketingSdk`.
 */
export const getMarketingSdk = () => installedSdk

export const installMarketingSdk = (sdk: MarketingSdk | undefined) => (installedSdk = sdk)
