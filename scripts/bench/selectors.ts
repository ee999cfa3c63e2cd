import {selectArchiveCategories, selectPublicationsByArchiveType} from '#/catalogue/publication-lists/archive-selectors'
import {makeIssue, makeState} from '#/catalogue/publication-lists/list-fixture'
import * as selectors from '#/catalogue/publication-lists/list-selectors'
import type {CatalogueState} from '#/catalogue/publication-lists/list-selectors'
import {EArchiveType} from '#/core/config/kiosk-enums'

import type {Measure} from './measure'

const EDITIONS = 5000

const kiosk: ((state: CatalogueState) => unknown)[] = [
  selectors.selectRecentPublications,
  selectors.selectMainPublication,
  selectors.selectSpotlightPublications,
  selectors.selectMainSupplementPublications,
  selectors.selectHorsSeriesPublications,
  selectors.selectMagazinePublications,
]
const archive: typeof kiosk = [
  selectArchiveCategories,
  state => selectPublicationsByArchiveType(state, {type: EArchiveType.RECENT}),
]

const freshState = () => makeState(Array.from({length: EDITIONS}, (_, day) => makeIssue(String(day), day)))

/**
 * Uses a new state for each measurement, so that no selector returns a memoised result. Returns the shortest time, because other
 * load on the machine can only add to it.
 */
function timeOf(selects: typeof kiosk) {
  const times = Array.from({length: 25}, () => {
    const state = freshState()
    const start = performance.now()
    for (const select of selects) select(state)
    return performance.now() - start
  })
  return Math.min(...times)
}

/** Measures the selectors that the kiosk and the archive run after each change of the state. */
export function measureSelectors(): Measure[] {
  const state = freshState()
  const all = [...kiosk, ...archive]
  const before = all.map(select => select(state))
  const changed = all.filter((select, index) => select({...state}) !== before[index]).length
  return [
    {name: `Kiosk selectors with ${EDITIONS} new editions`, value: timeOf(kiosk), unit: 'ms', aim: 16},
    {name: `Archive selectors with ${EDITIONS} new editions`, value: timeOf(archive), unit: 'ms', aim: 16},
    {name: 'Selectors that return a new list although nothing has changed', value: changed, unit: 'lists', aim: 0},
  ]
}
