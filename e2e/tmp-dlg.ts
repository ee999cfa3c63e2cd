import {open, walk, done, showcaseStart, sleep} from './tmp-lib'
const p: any = open('ios', {title: 'showcase', window: 'wide', scheme: 'light'})
await walk(p, ...showcaseStart)
for (const t of ['Log in', /go back|Back/, 'Discover now']) { await walk(p, t as any); for (let i = 0; i < 12; i++) { await sleep(300); if (p.dialog().length) { console.log(String(t), i, p.dialog()); break } } }
await done()
