import type {HttpReply, HttpRequest} from '#/backend/requests/http-client'
import {camelize, pascalize} from '#/backend/requests/key-case'
import {EProfileValues} from '#/backend/user/user-enums'
import {config} from '#/core/config/config'
import {FileLog} from '#/core/file-log/file-log'
import {selectRemoteConfigVersion} from '#/core/remote-config/remote-config-state'
import {Store} from '#/core/store/store'
import {buildSettings} from '#/platform/build-settings'

/**
 * The list of all titles (newspapers) is requested with the publisher's code (`CLIENT`). All other requests contain the code of
 * the current title (`BRAND`).
 */
function getClientIdentifier({url}: HttpRequest) {
  const {CLIENT, BRAND} = buildSettings
  const isForAllTitles = config.brandproduct.multiTitleApp && url.includes(`/GetProfileValues/${EProfileValues.BRANDPRODUCT}`)
  return `${CLIENT}-${isForAllTitles ? CLIENT : BRAND}`.toUpperCase()
}

const withHeader = (request: HttpRequest, name: string, value: string): HttpRequest => ({
  ...request,
  headers: {...request.headers, [name]: value},
})

export const pascalizeKeys = (request: HttpRequest): HttpRequest => ({...request, body: pascalize(request.body)})

export const camelizeKeys = (reply: HttpReply): HttpReply => ({...reply, body: camelize(reply.body)})

export const addClientHeader = (request: HttpRequest) => withHeader(request, 'Client-Identifier', getClientIdentifier(request))

export const addApiKeyHeader = (request: HttpRequest) =>
  withHeader(request, 'x-api-key', getClientIdentifier(request).toLowerCase() + buildSettings.API_KEY_SUFFIX)

export async function addRemoteConfigHeader(request: HttpRequest) {
  try {
    const version = selectRemoteConfigVersion(Store.getState()!)
    FileLog.log(`Using Remote Config version: ${version}`)
    return withHeader(request, 'App-Config-Version', version)
  } catch (error) {
    FileLog.error('Error adding Remote Config version to API calls', undefined, error)
    return request
  }
}
