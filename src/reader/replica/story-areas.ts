import type {findStoryAreas as find} from './story-areas.web'

/** Only browsers need these areas, to change the mouse pointer. */
export const findStoryAreas: typeof find = () => []
