import {open, walk, shoot, sheet, done, sleep, showcaseStart} from './tmp-lib'
const [system, window, scheme, title] = process.argv.slice(2) as any
const p = open(system, {window, scheme, title: title || undefined})
const step = async (...s: any[]) => { try { await Promise.race([walk(p, ...s), sleep(9000).then(() => { throw new Error('not: ' + s) })]) } catch (e) { console.log(String(e).slice(0, 200)) } }
if (title) await walk(p, ...showcaseStart)
else await walk(p, 'Accept all', 'Continue', 800, ...(window === 'phone' ? ['More', 400] : []), 'Newspaper')
await step(800, /^Download: .* 24 December/, /^Download: .* 23 December/, 3500, 'Tap me to open the archive', 900)
await step(/delete|Delete|Edit|remove/, 700); await shoot(p, 'delete'); console.log(p.names().slice(-25).join('|'))
await step(/^Thursday, 24 December|^Select/, 500); await shoot(p, 'chosen'); console.log(p.names().slice(-12).join('|'))
p.setOnline(false)
await step('Home', 700); p.restart(); await sleep(3000); await shoot(p, 'off-home')
await step('Latest', 500); await shoot(p, 'off-latest')
await step('More', 300, 'Newsletters', 1500); await shoot(p, 'off-letters')
await sheet(['off', system, window, scheme].join('-'), 1900)
await done()
