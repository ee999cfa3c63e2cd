import {open, walk, shoot, sheet, done, showcaseStart, sleep, site} from './tmp-lib'
const [system, window, scheme, title] = process.argv.slice(2) as any
const p = open(system, {window, scheme, title})
await walk(p, ...(title ? showcaseStart : ['Accept all', 'Continue']), 1000, ...(title ? ['Home', 1000] : []))
const tracks = ['The night train, read aloud by the signalman himself', 'Two', 'Three'].map(t => ({id: t, title: t, author: 'Ottilie Brackwater', category: 'Railways', url: `${site}/sounds/moss-clock.wav`, imageUrl: `${site}/pictures/bench-map-medium.jpg`}))
await p.post('AUDIO_PLAYER_SET_QUEUE', {tracks, startIndex: 0})
await sleep(1000)
await shoot(p, 'mini')
console.log(p.names().slice(-10).join(' | '))
await walk(p, /^The night train, read/, 1200)
await shoot(p, 'full')
console.log(p.names().slice(-14).join(' | '))
const reach = process.argv[6] === 'scroll' && process.argv.splice(6, 1); if (reach) { await p.scroll(300); await sleep(800); await shoot(p, 'scrolled') }
for (const t of process.argv.slice(6)) { await walk(p, /^\/.*\/$/.test(t) ? new RegExp(t.slice(1, -1)) : t, 700); await shoot(p, t.replace(/\W/g, '')); console.log(p.names().slice(-14).join(' | ')) }
await sheet(['audio', system, window, scheme].join('-'), 1800)
console.log(p.problems().map(x => x.slice(0, 300)))
await done()
