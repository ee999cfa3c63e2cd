/** Returns page keys such as `today-1`: the name of the text file and the page number. */
const own = (text: string, count: number) => Array.from({length: count}, (_, index) => `${text}-${index + 1}`)
/** Full-page advertisements, puzzles and listings, which the digital formats of the edition leave out. */
const onlyPrinted = ['today-4', 'today-10', 'today-20', 'today-21', 'today-22']
const magazine = (cover: number, ...inside: number[]) => [`covers-${cover}`, ...inside.map(page => `magazine-${page}`)]

export const editions = {
  today: own('today', 24),
  harbour: own('harbour', 10),
  orchard: own('orchard', 10),
  summit: own('summit', 8),
  lantern: own('lantern', 8),
  leaflet: own('leaflet', 2),
  proof: own('proof', 6),
  webview: own('webview', 12),
  bundle: own('bundle', 12),
  weekend: magazine(1, 1, 2, 5, 13, 4, 6),
  money: magazine(2, 16, 14, 10, 15),
  travel: magazine(3, 11, 2, 12, 8),
  'special-railways': magazine(4, 11, 2, 7, 12),
  'special-walks': magazine(5, 8, 4, 10, 2),
  'special-lighthouses': magazine(6, 12, 14, 3),
  'special-garden': magazine(7, 13, 4, 10),
  'special-kitchen': magazine(8, 1, 5, 16),
  'special-museums': magazine(9, 6, 15, 16),
  'special-skies': magazine(10, 9, 3, 8),
  'special-islands': magazine(11, 12, 3, 14),
  'special-paper': magazine(12, 15, 16, 10),
  'special-rivers': magazine(13, 2, 14, 12),
  'special-puzzles': magazine(14, 9, 5, 7),
  'today-on-screen': own('today', 24).filter(key => !onlyPrinted.includes(key)),
}

export type EditionName = keyof typeof editions
