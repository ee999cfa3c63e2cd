import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {getThemeData, setPreference, themeNames, type ThemePreference} from '#/core/settings/theme-preference'
import {t} from '#/i18n/translate'
import {appearance} from '#/platform/appearance'
import {SelectionList} from '#/ui/list/SelectionList'
import {usePreference} from '#/ui/theme/preference-hooks'

const names = ['system', ...themeNames] as ThemePreference[]
const text = (name: string) => t(`settings.display.content.preferredTheme.${name}`)

function choose(name: ThemePreference) {
  const theme = getThemeData(name, appearance.getColorScheme() ?? 'light')
  setPreference(theme)
  reportEvent(EAnalyticsEvent.CLICKED_PREFERRED_THEME, theme)
}

export function PreferredTheme() {
  const preference = usePreference()
  return (
    <SelectionList
      aria-label={text('title')}
      testID="PreferredTheme"
      items={names.map(name => ({key: `prefer-${name}`, value: text(`theme.${name}`)}))}
      selectedIndex={names.indexOf(preference)}
      onValueChanged={index => choose(names[index]!)}
    />
  )
}
