import {open, walk, shoot, sheet, done, showcaseStart, sleep} from './tmp-lib'
const [system, window, scheme, title] = process.argv.slice(2) as any
const name = [system, window, scheme, title].join('-')
const p = open(system, {window, scheme, title: title || undefined})
if (title) await walk(p, ...showcaseStart, 500)
else await walk(p, 'Accept all', 'Continue', ...(window === 'phone' || window === 'small' ? ['More', 700] : []), 'Newspaper', 700)
await walk(p, /^Today's Edition/)
await p.seePage(1)
if (title) { await sleep(3000); console.log(p.names().slice(-12).join('|')) } else await walk(p, 2500, 'Continue', 500, 'Continue', 500, 'Continue', 500, 'Continue', 1000)
await shoot(p, 'page')
console.log(p.names().slice(-25).join(' | '))
await p.touch('Printed pages', 120, 200)
await sleep(2500)
await shoot(p, 'article')
console.log(p.names().slice(-14).join(' | '))
for (const t of ['Change font size']) { try { await Promise.race([walk(p, t), sleep(3000).then(() => {throw new Error('no ' + t)})]); await shoot(p, 'size') } catch (e) { console.log(String(e).slice(0, 300)) } }
await sheet('read-' + name, 1800)
console.log(p.problems().map(x => x.slice(0, 300)))
await done()
