/** What a title's callables may ask of the layers above. Each is registered by its owner and looked up when called. */
interface TitleServices {
  /** Answers false while the flow can't be shown. */
  launchOnboardingFlow: (type: string) => boolean | Promise<boolean>
  /** Shows the modal of an event trigger in the application-wide slot. */
  showAppEventModal: (modal: 'CardList1ContentViewAppEventModal', analytics: {modalIdentifier: string; trigger: string}) => void
  /** The experience platform's identity call. */
  appendVisitorInfoForURL: (url: string) => string | Promise<string>
}

const registered: Partial<TitleServices> = {}

export const registerTitleServices = (services: Partial<TitleServices>) => void Object.assign(registered, services)

export const launchOnboardingFlow: TitleServices['launchOnboardingFlow'] = type =>
  registered.launchOnboardingFlow?.(type) ?? false

/** Answers whether there was somebody to show it. */
export const showAppEventModal = (...call: Parameters<TitleServices['showAppEventModal']>) => {
  registered.showAppEventModal?.(...call)
  return !!registered.showAppEventModal
}

/** Without an experience platform there is nothing to append. */
export const appendVisitorInfoForURL: TitleServices['appendVisitorInfoForURL'] = url =>
  registered.appendVisitorInfoForURL?.(url) ?? url
