import {config} from '#/core/config/config'
import {isEWCModule, isPartOfMore} from '#/core/navigation/modules'
import {navigate} from '#/core/navigation/navigation-service'
import {EAppRouteName} from '#/core/navigation/routes'
import {useExternalWebContentSessionStore} from '#/web-content/addresses/sessions'
import {ExternalWebContentWebViewService} from '#/web-content/bridge/web-view-service'

const findRoute = (moduleKey: string) =>
  config.modules.find(module => isEWCModule(module) && module.externalWebContentKey === moduleKey)?.screenRoute

export const isOpenedFromMore = (moduleKey: string) => isPartOfMore(findRoute(moduleKey) ?? '')

/** Goes back one page, or to the "More" menu if the module was opened from there. Returns false if neither is possible. */
function goBackInModule(moduleKey: string) {
  const {canGoBack} = useExternalWebContentSessionStore.getState().modules[moduleKey] ?? {}
  const view = ExternalWebContentWebViewService.getWebviewRef(moduleKey)
  if (canGoBack && view) {
    view.goBack()
    return true
  }
  if (!isOpenedFromMore(moduleKey)) return false
  navigate(EAppRouteName.MORE)
  return true
}

export const useEWCGoBack = (moduleKey: string) => () => goBackInModule(moduleKey)
