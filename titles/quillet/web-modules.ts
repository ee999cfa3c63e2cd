import type {WebContentModule} from '#/core/config/groups/web-content'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'
import {buildSettings} from '#/platform/build-settings'

import {getSiteUrl} from './addresses'

interface Environment {
  key: string
  authKey: string
}

const withKey = (authKey: string) => (keys: string) => keys.split(', ').map(key => ({key, authKey: `Auth-Key=${authKey}`}))
const live = withKey(buildSettings.WEB_KEY)
const test = withKey(buildSettings.WEB_TEST_KEY)

const webModule = (
  key: EExternalWebContentModule,
  label: string,
  path: string,
  environments: Environment[],
  otherPaths: Record<string, string> = {},
): WebContentModule => ({
  key,
  environments: environments.map(environment => ({
    key: environment.key,
    label,
    homeUrl: getSiteUrl(environment.key) + (otherPaths[environment.key] ?? path),
    authKey: environment.authKey,
  })),
})

/**
 * The publisher's web pages that the app displays in tabs, with their environments. Release builds use "production". Test builds
 * can select another environment in the developer settings.
 */
export const webModules: WebContentModule[] = [
  webModule(EExternalWebContentModule.LIVE_NEWS, 'Home', '/', [
    ...test('qa3, staging-b'),
    ...live('production'),
    ...test('staging-c'),
    ...live('production-b'),
    ...test('qa1, qa2, qa4, qa5, qa6, qa7, qa8, qa9, qa10, qa11, qa12, qa13, qa14, qa15, qa16, qa17, qa18, qa19, qa20, qa21'),
    ...test('qa22 (1), qa22 (2), qa22 (3), qa23, qa23 (1), qa23 (2), qa23 (3)'),
  ]),
  webModule(EExternalWebContentModule.LATEST, 'Latest', '/latest/', [
    ...live('staging-b, qa3 (1), production, performance, qa3 (2), qa3 (3), qa8 (1), qa8 (2), qa8 (3)'),
    ...test('qa22 (1), qa22 (2), qa22 (3), qa23 (1), qa23 (2), qa23 (3)'),
  ]),
  webModule(
    EExternalWebContentModule.PODCAST,
    'Podcast',
    '/podcasts-more',
    [...live('staging-b, qa3 (qa), production, qa19 (dev)'), ...test('qa20'), ...live('qa5 (perf), qa10, home')],
    {qa10: '/podcasts', home: ''},
  ),
  webModule(EExternalWebContentModule.SEARCH, 'Search', '/search/', live('production')),
  webModule(EExternalWebContentModule.PUZZLES, 'Puzzles', '/puzzles/ta/', live('production, staging')),
]
