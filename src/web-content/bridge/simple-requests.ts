import {getUserSystemInfoValue} from '#/backend/user/user-info-store'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {createMessage, createUserInformationMessage} from './create-messages'
import {validateSharedStorageMessage} from './message-checks'
import {unknownErrorResponse} from './responses'
import {tabBarHiddenByPage} from './tab-bar-hidden-by-page'
import {ExternalWebContentWebViewService} from './web-view-service'

const sendMessage = ExternalWebContentWebViewService.sendMessageToWebview

export const handleUserInformationRequest = ({id}: ExternalWebContentMessage, moduleKey: string) =>
  sendMessage(createUserInformationMessage(getUserSystemInfoValue(), id), moduleKey)

/** Responds with an error, so that developers can test how their page handles errors. */
export const handleUnknownErrorRequestMessage = (message: ExternalWebContentMessage, moduleKey: string) =>
  sendMessage(
    createMessage('UNKNOWN_ERROR_RESPONSE', validateSharedStorageMessage(message) ?? unknownErrorResponse(message.id)),
    moduleKey,
  )

/** Lets a page hide the tab bar if it needs the space, and show it again. */
export function handleShowGlobalNavigationMessage({payload}: ExternalWebContentMessage, moduleKey: string) {
  if (typeof payload === 'boolean') tabBarHiddenByPage.setState({[moduleKey]: !payload})
}
