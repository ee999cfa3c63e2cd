import {expect, test} from 'vitest'

import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'
import {mergeLayers} from '#/core/config/merge'
import {platformDefaults} from '#/core/config/platform-defaults'
import type {AppConfig} from '#/core/config/types'
import {getTabRoute} from '#/core/navigation/modules'
import {isRecord} from '#/core/store/merge-objects'
import {formatDateWithLocale, transformCountToDays} from '#/i18n/dates'

import {titles} from './all-titles'

const {BRANDPRODUCT_SELECTION, REGION_SELECTION} = EPlatformOnboardingItemName

/**
 * A condition, and the error message if it is not met. The message is for people who configure a newspaper and don't know the
 * code.
 */
type Rule = [holds: boolean, otherwise: string]

/** All strings in the configuration, by their path. */
function findTexts(value: unknown, key = ''): [key: string, text: string][] {
  if (typeof value === 'string') return [[key, value]]
  if (!Array.isArray(value) && !isRecord(value)) return []
  return Object.entries(value).flatMap(([name, part]) => findTexts(part, key ? `${key}.${name}` : name))
}

const dates = (config: AppConfig): Rule[] =>
  findTexts(config)
    .filter(([key]) => /^dateFormatting\.|\.dateFormat$/.test(key))
    .map(([key, pattern]) => [
      formatDateWithLocale(new Date(), pattern) !== undefined,
      `${key}: "${pattern}" is not a valid date format. Examples: "dd.MM.yyyy" for 24.12.2026, "d MMMM yyyy" for 24 December 2026.`,
    ])

function isPattern(text = '', options = '') {
  try {
    return !!new RegExp(text, options)
  } catch {
    return false
  }
}

function links({linking: {webviewUrlConfig = {}}}: AppConfig): Rule[] {
  const {includeRegex, excludeRegex, regexOptions} = webviewUrlConfig
  return Object.entries({includeRegex, excludeRegex}).map(([name, pattern]) => [
    isPattern(pattern, regexOptions),
    `linking.webviewUrlConfig.${name}: "${pattern}" is not a valid regular expression with the regexOptions "${regexOptions ?? ''}".`,
  ])
}

const tabs = ({modules, externalWebContent, bottomMenuBar: {defaultNavigationItem: first}}: AppConfig): Rule[] => [
  [
    externalWebContent.isAvailable || !modules.some(({type}) => type === 'ewc'),
    'externalWebContent.isAvailable must be true. Otherwise, the tabs of modules with the type "ewc" are empty.',
  ],
  [
    !first || modules.some(({screenRoute}) => getTabRoute(screenRoute) === getTabRoute(first)),
    `bottomMenuBar.defaultNavigationItem: "${first}" must be the screenRoute of one of the modules.`,
  ],
]

interface Build {
  settings: Record<string, string>
}

/** If an app contains several newspapers, the user selects one of them. The newspaper's name then replaces a part of each URL. */
const papers = ({brandproduct}: AppConfig, {settings}: Build): Rule[] =>
  Object.entries({API_ENDPOINT: '/abc-xyz-live/', WEBREADER: '/storage-xyz-live/'}).map(([name, example]) => [
    !brandproduct.multiTitleApp || /-[^-]*-/.test(settings[name] ?? ''),
    `${name} in the settings of build.json must contain the code of a newspaper between its first two hyphens, as in "${example}". ` +
      'With brandproduct.multiTitleApp, it is replaced with the code of the newspaper that the user selects.',
  ])

function firstStart({brandproduct, region, onboarding}: AppConfig): Rule[] {
  const pages = onboarding.types.default.items.map(({name}) => name)
  return [
    [
      !brandproduct.multiTitleApp || pages.includes(BRANDPRODUCT_SELECTION),
      `onboarding.types.default.items must contain {name: '${BRANDPRODUCT_SELECTION}'}. ` +
        'With brandproduct.multiTitleApp, users select their newspaper on that page.',
    ],
    [
      !region.multiRegionApp || pages.includes(REGION_SELECTION),
      `onboarding.types.default.items must contain {name: '${REGION_SELECTION}'}. ` +
        'Users select their region on that page, and have no editions without a region. ' +
        'If the title has no regions, set region.multiRegionApp to false and region.downloadToken to the token of its editions.',
    ],
  ]
}

function reading({reader, readingFormat, purging, settings}: AppConfig): Rule[] {
  const {base, overrides} = reader.header
  const headers = [base, ...overrides.map(({headerConfig}) => ({...base, ...headerConfig}))]
  const days = settings.editionRetentionOptions.map(({period, count}) => transformCountToDays(period, count))
  const {availableFormats, preferredFormat} = readingFormat
  return [
    [
      headers.every(({left, right}) => left.includes('back') || right.includes('close')),
      'reader.header must have "back" on the left or "close" on the right, also in each override. No other button closes an edition.',
    ],
    [
      availableFormats.includes(preferredFormat),
      `readingFormat.preferredFormat: "${preferredFormat}" must be one of the availableFormats (${availableFormats.join(', ')}).`,
    ],
    [
      days.includes(purging.days),
      `purging.days: ${purging.days} must be one of the options in settings.editionRetentionOptions (${days.join(', ')}).`,
    ],
  ]
}

const crashReports = ({consent}: AppConfig): Rule[] => [
  [
    !!consent.vendorIds.FIREBASE_CRASHLYTICS,
    'consent.vendorIds.FIREBASE_CRASHLYTICS must be the id of the crash reporting service in the consent platform. Otherwise, no crash reports are sent.',
  ],
]

/** Rules that the types of the configuration can't express. */
const rules = [dates, links, tabs, papers, firstStart, reading, crashReports]

test.each(titles)('the configuration of %s is valid', async title => {
  const config = mergeLayers(platformDefaults, (await import(`./${title}/config.ts`)).config)
  const build: Build = await import(`./${title}/build.json`)
  const broken = rules.flatMap(group => group(config, build)).flatMap(([holds, otherwise]) => (holds ? [] : otherwise))
  expect(broken, [`Invalid values in titles/${title}/:`, ...broken].join('\n')).toEqual([])
})
