import {readyContainer} from '#/core/navigation/container'
import {getScreen} from '#/core/navigation/screen-of'

/** The editions and articles that lay open at some moment. */
export type ReadingPlace = readonly (string | undefined)[]

/** For whatever opens something after a wait: taken when the reader asks, and looked at again before it opens. */
export const getReadingPlace = (): ReadingPlace =>
  (readyContainer()?.getRootState()?.routes ?? []).filter(({name}) => getScreen(name)?.shows).map(({key}) => key)

/** He has opened an edition or an article himself since he asked, and nothing may take him away from it. */
export const isReadingElsewhere = (askedFrom?: ReadingPlace) =>
  Boolean(askedFrom && getReadingPlace().some(key => !askedFrom.includes(key)))
