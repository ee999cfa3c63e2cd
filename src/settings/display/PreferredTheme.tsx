import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {getThemeData, setPreference, themeNames, type ThemePreference} from '#/core/settings/theme-preference'
import {t} from '#/i18n/translate'
import {appearance} from '#/platform/appearance'
import {SelectionList} from '#/ui/list/SelectionList'
import {usePreference} from '#/ui/theme/preference-hooks'

const preferences = ['system', ...themeNames] as ThemePreference[]
const getText = (name: string) => t(`settings.display.content.preferredTheme.${name}`)

function selectTheme(preference: ThemePreference) {
  const theme = getThemeData(preference, appearance.getColorScheme() ?? 'light')
  setPreference(theme)
  reportEvent(EAnalyticsEvent.CLICKED_PREFERRED_THEME, theme)
}

export function PreferredTheme() {
  const selectedPreference = usePreference()
  return (
    <SelectionList
      aria-label={getText('title')}
      testID="PreferredTheme"
      items={preferences.map(name => ({key: `prefer-${name}`, value: getText(`theme.${name}`)}))}
      selectedIndex={preferences.indexOf(selectedPreference)}
      onValueChanged={index => selectTheme(preferences[index]!)}
    />
  )
}
