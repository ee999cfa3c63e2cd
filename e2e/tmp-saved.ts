import {open, walk, shoot, sheet, done, showcaseStart, sleep} from './tmp-lib'
for (const [system, window, scheme] of ([['ios', 'phone', 'dark'], ['android', 'tablet', 'light']] as const).filter(x => x[0] === process.argv[2])) {
  const p = open(system, {window, scheme, title: 'showcase'})
  await walk(p, ...showcaseStart, 500, 'Log in', 700)
  await p.type('ida@quillet.invalid', 'Email address'); await p.type('night train', 'Password')
  await sleep(2500)
  if (window === 'tablet') await walk(p, 'More actions', 600)
  if (window === 'tablet') await shoot(p, system + 'menu')
  await walk(p, 'Tap me to search for articles.', 700)
  await p.type('train'); await sleep(1200)
  for (const title of ['The night train comes home', 'In praise of the second-fastest way']) {
    await walk(p, title, 3000, 'Tap me to add or remove a bookmark on this article', 900)
    await shoot(p, system + 'saved' + title.length)
    await walk(p, 'Tap me to get out of the in-edition navigation', 800)
  }
  console.log(p.names().slice(-10).join('|'))
  await walk(p, /get out of the search screen/, 600, 'Saved', 1500)
  await shoot(p, system + 'list')
  console.log(p.names().slice(-10).join('|'))
  p.end()
}
await sheet('saved-' + process.argv[2], 1900)
await done()
