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

/** Scenes whose subject is in the lower half. If a frame is wider than the image, the top is cropped. */
const low = new Set(['regatta', 'street', 'market', 'cycling', 'village', 'match'])

/**
 * Draws a scene, such as `harbour dusk`: the scene `harbour` in the light `dusk`. `name` is the seed for random details, so the
 * same image is drawn each time.
 */
export function drawScene(description: string, name: string) {
  const [place = '', light = 'noon'] = description.split(' ')
  const draw = scenes[place as SceneName]
  if (!draw || !lights[light]) throw new Error(`There is no picture "${description}".`)
  const markup = draw(randomOf(`${description} ${name}`), lights[light])
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="xMidY${low.has(place) ? 'Max' : 'Mid'} slice">${markup}</svg>`
}
