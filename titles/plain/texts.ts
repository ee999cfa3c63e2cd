/** Overrides the app's default texts, by language. */
export const i18n = {en: {kiosk: {main: {title: "Today's Edition"}, recent: {title: 'Recent editions'}}}}
