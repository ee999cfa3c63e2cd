import type {findStoryAreas as find} from './story-areas.web'

/** Returns no areas on phones: only browsers need them, to change the mouse pointer. */
export const findStoryAreas: typeof find = () => []
