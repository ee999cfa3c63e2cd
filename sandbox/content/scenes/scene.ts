import {randomOf} from '#sandbox/content/random'

import * as country from './country'
import {height, width} from './drawing'
import * as gardens from './gardens'
import {lights} from './lights'
import * as people from './people'
import * as rooms from './rooms'
import * as sport from './sport'
import * as town from './town'
import * as water from './water'

const scenes = {...water, ...country, ...gardens, ...town, ...rooms, ...people, ...sport}

type SceneName = keyof typeof scenes

/** Scenes with their subject in the lower half. Wide frames crop them from the top. */
const low = new Set(['regatta', 'street', 'market', 'cycling', 'village', 'match'])

/**
 * Draws a scene, such as "harbour dusk" for the scene `harbour` in the light `dusk`. `name` seeds the random details, so each
 * picture stays the same.
 */
export function drawScene(description: string, name: string) {
  const [place = '', light = 'noon'] = description.split(' ')
  const draw = scenes[place as SceneName]
  if (!draw || !lights[light]) throw new Error(`There is no picture "${description}".`)
  const markup = draw(randomOf(`${description} ${name}`), lights[light])
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidY${low.has(place) ? 'Max' : 'Mid'} slice">${markup}</svg>`
}
