import type {OnDeviceWebappManifest, OnDeviceWebappModule} from '#/core/config/groups/web-content'

import {logParseError, parseJson, readText} from './remote-values'

const activeEnvironments = new Map<string, string>()

/**
 * The environment, such as "production", from which each on-device web app is loaded. A developer's selection isn't persisted.
 */
export const getActiveOnDeviceWebappEnvironment = (moduleKey: string) => activeEnvironments.get(moduleKey)
export const setActiveOnDeviceWebappEnvironment = (moduleKey: string, environment: string) =>
  void activeEnvironments.set(moduleKey, environment)

/**
 * Maps each module to its environments, and each environment to its manifest. If a module has no active environment, its first
 * one is activated.
 */
export async function getOnDeviceWebappInformation() {
  const manifests = new Map<string, Map<string, OnDeviceWebappManifest>>()
  try {
    const modules = parseJson<OnDeviceWebappModule[]>(await readText('onDeviceWebapp'), 'list') ?? []
    for (const module of modules) {
      manifests.set(module.key, new Map(module.environments.map(({key, manifest}) => [key, manifest])))
    }
  } catch (error) {
    logParseError('onDeviceWebapp', error)
  }
  for (const [moduleKey, environments] of manifests) {
    const [firstEnvironment] = environments.keys()
    if (firstEnvironment && !activeEnvironments.has(moduleKey)) activeEnvironments.set(moduleKey, firstEnvironment)
  }
  return manifests
}
