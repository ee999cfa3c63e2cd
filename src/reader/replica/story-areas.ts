import type {findStoryAreas as find} from './story-areas.web'

/** Fingers find out by themselves. */
export const findStoryAreas: typeof find = () => []
