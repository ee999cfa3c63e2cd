/** The title's own wording, laid over the platform's texts of each language. */
export const i18n = {en: {kiosk: {main: {title: "Today's Edition"}, recent: {title: 'Recent editions'}}}}
