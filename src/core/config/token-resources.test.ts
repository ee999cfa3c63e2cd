/*
 * Checks which token resources are collected from the modules, the kiosk's sliders and the
 * reader's last page. The test replaces groups of the shared `config` object, so the original
 * groups are captured first and put back afterwards.
 */
import {afterEach, expect, test} from 'vitest'

import {config} from '#/core/config/config'
import type {AppModuleConfig} from '#/core/config/groups/navigation'
import {EKioskPublicationType} from '#/core/config/kiosk-enums'
import {getFolviaConfigsFromConfig, getTokenResourcesFromConfig} from '#/core/config/token-resources'
import {EAppRouteName} from '#/core/navigation/routes'

const {modules, reader, kiosk} = config
afterEach(() => Object.assign(config, {modules, reader, kiosk}))

const module = (type: AppModuleConfig['type'], authTokenResource?: string) => ({
  type,
  title: type,
  screenRoute: EAppRouteName.MORE,
  authTokenResource,
})
const leaflet = (authTokenResource?: string) => ({androidUrl: '', iosUrl: '', defaultRegion: '', authTokenResource})

test('lists the resources that need access tokens, without duplicates', () => {
  const folvia = {...module('folvia', 'ignored'), folviaConfig: leaflet('leaflets')}
  const slider = {...kiosk.sliders[0]!, type: EKioskPublicationType.FOLVIA, folviaConfig: leaflet('slider')}
  Object.assign(config, {
    modules: [module('ewc', 'news'), module('other', 'none'), folvia, module('ondevicewebapp', 'puzzles'), module('ewc', 'news')],
    kiosk: {...kiosk, sliders: [slider]},
    reader: {...reader, folviaLastPage: {folviaConfig: leaflet()}},
  })
  // The module, the slider and the last page count, even though the last page has no token
  // resource.
  expect(getFolviaConfigsFromConfig()).toHaveLength(3)
  // "news" is configured twice but listed once. "none" belongs to a module without web content,
  // and "ignored" loses to the resource in `folviaConfig`.
  expect(getTokenResourcesFromConfig()).toEqual(['news', 'puzzles', 'slider', 'leaflets'])
})
