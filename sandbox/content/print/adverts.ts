/*
 * Turns a small catalogue of invented advertisements into HTML for the printed pages, in three
 * shapes: banner, full page and column filler. Each shape looks up its entry, draws its scene and
 * adds the texts in the entry's colours. The `data-advert` attribute carries the key into the
 * page, where `fitSheet` reads it to record the position.
 */
import {randomOf} from '#sandbox/content/random'
import {drawScene} from '#sandbox/content/scenes/scene'

export interface Advert {
  brand: string
  claim: string
  small: string
  scene: string
  /**
   * Background behind the words. `ink` is the colour of the text on it, so the two must contrast.
   */
  ground: string
  ink: string
}

/**
 * The keys also name the poster files, as `make` prints posters for every entry. A renamed key
 * therefore changes file names.
 */
export const adverts: Record<string, Advert> = {
  seaside: {
    brand: 'The Grand Pavilion, Tollgate Sands',
    claim: 'The sea has been asking after you',
    small: 'Three nights with breakfast, a view and a rug for your knees. From 190 marks.',
    ...{scene: 'regatta dusk', ground: '#2e3a5c', ink: '#ffe9c4'},
  },
  tea: {
    brand: 'Larkspur & Sons, tea merchants',
    claim: 'Four minutes of peace',
    small: 'Hill tea, picked late, packed by people who drink it.',
    ...{scene: 'garden dawn', ground: '#4d5f6d', ink: '#fff3dd'},
  },
  boots: {
    brand: 'Hobbs & Tarn bootmakers',
    claim: 'Made to be resoled by your granddaughter',
    small: 'Free mending for as long as there is a heel to hold on to.',
    ...{scene: 'hills autumn', ground: '#7d4326', ink: '#fff6e0'},
  },
  clock: {
    brand: 'Ferris clocks',
    claim: 'It has never once sent a notification',
    small: 'Wind it on Sunday. Then forget about it.',
    ...{scene: 'village winter', ground: '#32475a', ink: '#ffffff'},
  },
  bank: {
    brand: 'Haven Mutual',
    claim: 'Owned by the people it lends to',
    small: 'A building society with 212 branches and a bench outside each.',
    ...{scene: 'harbour noon', ground: '#2f4d3b', ink: '#fdf8e8'},
  },
  sleeper: {
    brand: 'The Night Line',
    claim: 'Go to bed. Wake up at the sea.',
    small: 'Every evening at 22.04 from Aldmere Central. Berths from 48 marks.',
    ...{scene: 'train dusk', ground: '#3c3352', ink: '#ffe9c4'},
  },
  books: {
    brand: 'Linden Press',
    claim: 'Somewhere in here is your next favourite',
    small: 'At every good bookshop, and at several dreadful ones.',
    ...{scene: 'library autumn', ground: '#3f2419', ink: '#fff6e0'},
  },
}

/**
 * Stops the rendering at an unknown name, so a typing error can't leave a gap on a page.
 */
const find = (name: string) => {
  const advert = adverts[name]
  if (!advert) throw new Error(`There is no advertisement "${name}".`)
  return advert
}

const wordsOf = ({claim, small, brand}: Advert) =>
  `<div class="claim">${claim}</div><div class="small">${small}</div><div class="brand">${brand}</div>`

export function banner(name: string) {
  const advert = find(name)
  // `flex:none` holds the picture at 38% of the width, however long the words are.
  const svg = drawScene(advert.scene, name).replace('<svg ', '<svg style="width:38%;height:100%;flex:none" ')
  return `<aside class="advert banner" data-advert="${name}" style="background:${advert.ground};color:${advert.ink}">${svg}<div class="words">${wordsOf(advert)}</div></aside>`
}

export function fullPage(name: string) {
  const advert = find(name)
  // The ground is solid down to 62% of the words' box and then fades out over the scene. The
  // padding of 160 pixels gives the fade room below the text.
  return `<aside class="advert full" data-advert="${name}" style="color:${advert.ink}">${drawScene(advert.scene, name)}<div class="words" style="top:0;padding-bottom:160px;background:linear-gradient(${advert.ground} 62%,transparent)">${wordsOf(advert)}</div></aside>`
}

/** An advertisement that fills the remaining height of a column. `fitSheet` removes it if there is too little space. */
export function smallAdvert(place: string) {
  // Draws from all keys, so a new entry takes part without further changes.
  const name = randomOf(place).pick(Object.keys(adverts))
  const advert = find(name)
  // Leaves out the `small` text. If `fitSheet` hides the element, its height is 0 and no area is
  // recorded for it.
  return `<aside class="advert spare" data-advert="${name}" style="background:${advert.ground};color:${advert.ink}"><div class="view">${drawScene(advert.scene, name)}</div><b>${advert.claim}</b><span>${advert.brand}</span></aside>`
}
