import type {Reply} from '#sandbox/http/exchange'
import type {Site} from '#sandbox/site/articles'
import {page} from '#sandbox/site/page'

const episodes = [
  [
    'night-trains',
    'The Long Way Round',
    'Sleeping at ninety kilometres an hour',
    'Ottilie Brackwater rides the first sleeper in 31 years.',
  ],
  ['moss-clock', 'Small Science', 'What the moss remembers', 'A forest keeps a diary. Two people can read it.'],
  [
    'column-kettle',
    'Kettle’s On',
    'Nothing to hide except the biscuits',
    'Hester Quillfeather on privacy, crumbs and her neighbours.',
  ],
  ['borrowed-orchestra', 'Second Row', 'An orchestra that owns no instruments', 'How to borrow a tuba, and whom to thank.'],
  ['rowing-fog', 'Extra Time', 'The race that nobody saw', 'Eight rowers, one cox and a great deal of fog.'],
] as const

const row = (site: Site, [key, series, title, text]: (typeof episodes)[number]) => `
<li>
  <img src="${site.address}/pictures/${key}-medium.jpg" alt="" width="1200" height="800" loading="lazy">
  <div><p class="meta"><b>${series}</b></p><h3>${title}</h3><p>${text}</p></div>
  <button type="button" data-id="${key}" data-title="${title}" data-artist="${series}" aria-label="Play ${title}"></button>
</li>`

export const podcasts = (site: Site) =>
  page({
    title: 'Podcasts',
    site,
    hasMasthead: false,
    scripts: ['podcasts.js'],
    body: `<h1 class="unseen">Podcasts</h1><ul class="episodes">${episodes.map(episode => row(site, episode)).join('')}</ul>`,
  })

const RATE = 11025
const NOTE = 0.4
const scale = [0, 2, 4, 7, 9, 12, 14, 16]

/** The opening tune of an episode: plucked notes in an order that comes from its name. */
function compose(key: string) {
  const length = Math.round(RATE * NOTE * 48)
  const samples = Buffer.alloc(length, 128)
  for (let place = 0; place < 48; place++) {
    const step = scale[(key.charCodeAt(place % key.length) + place * place) % scale.length]!
    const pitch = 220 * 2 ** (step / 12)
    const start = Math.round(place * NOTE * RATE)
    for (let at = start; at < Math.min(length, start + RATE); at++) {
      const time = (at - start) / RATE
      const wave = Math.sin(2 * Math.PI * pitch * time) + 0.4 * Math.sin(4 * Math.PI * pitch * time)
      samples[at] = Math.max(0, Math.min(255, samples[at]! + 40 * wave * Math.exp(-5 * time)))
    }
  }
  return samples
}

/** A WAV file: one channel of 8 bits. */
export function sound(key: string): Reply {
  const samples = compose(key)
  const head = Buffer.alloc(44)
  head.write('RIFF', 0)
  head.writeUInt32LE(36 + samples.length, 4)
  head.write('WAVEfmt ', 8)
  head.writeUInt32LE(16, 16)
  head.writeUInt16LE(1, 20)
  head.writeUInt16LE(1, 22)
  head.writeUInt32LE(RATE, 24)
  head.writeUInt32LE(RATE, 28)
  head.writeUInt16LE(1, 32)
  head.writeUInt16LE(8, 34)
  head.write('data', 36)
  head.writeUInt32LE(samples.length, 40)
  return {headers: {'Content-Type': 'audio/wav', 'Cache-Control': 'public, max-age=86400'}, body: Buffer.concat([head, samples])}
}
