import type {findStoryAreas as find} from './story-areas.web'

/** Only needed for the mouse pointer. */
export const findStoryAreas: typeof find = () => []
