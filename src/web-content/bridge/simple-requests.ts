import {getUserSystemInfoValue} from '#/backend/user/user-info-store'
import type {ExternalWebContentMessage} from '#/web-content/message.types'

import {unknownErrorResponse} from './answers'
import {validateSharedStorageMessage} from './envelope-checks'
import {createMessage, createUserInformationMessage} from './envelopes'
import {tabBarRoom} from './tab-bar-room'
import {ExternalWebContentWebViewService} from './web-view-service'

const send = ExternalWebContentWebViewService.sendMessageToWebview

export const handleUserInformationRequest = ({id}: ExternalWebContentMessage, moduleKey: string) =>
  send(createUserInformationMessage(getUserSystemInfoValue(), id), moduleKey)

/** Lets a page see how it copes with an error. */
export const handleUnknownErrorRequestMessage = (message: ExternalWebContentMessage, moduleKey: string) =>
  send(
    createMessage('UNKNOWN_ERROR_RESPONSE', validateSharedStorageMessage(message) ?? unknownErrorResponse(message.id)),
    moduleKey,
  )

/** A page may want the room of the bottom bar. */
export function handleShowGlobalNavigationMessage({payload}: ExternalWebContentMessage, moduleKey: string) {
  if (typeof payload === 'boolean') tabBarRoom.setState({[moduleKey]: !payload})
}
