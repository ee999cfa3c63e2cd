import {open, walk, shoot, sheet, done, put, site, showcaseStart, sleep} from './tmp-lib'
const messages = [
    {Id: 'welcome', Title: 'Read the paper before breakfast', Body: 'Switch on automatic downloads, and today’s edition waits for you.', ImageUrl: site + '/pictures/bench-map-medium.jpg', CtaButtonLabel: 'To the settings', CtaUrl: 'orbzkmzkq://nav/Settings/AutomaticDownloadSettings'},
    {Id: 'thanks', Title: 'Thank you for reading', Body: 'Tell us what you miss: the feedback form is in the settings.'},
]
await put('push/in-app', messages)
for (const [system, window, scheme] of [['ios','phone','dark'],['android','small','light'],['android','tablet','light']] as const) {
  const p = open(system, {title: 'showcase', window, scheme})
  await walk(p, ...showcaseStart, 1500)
  await shoot(p, system + window)
  console.log(p.names().slice(-8).join('|'))
  p.end()
}
await sheet('msg', 1700)
await done()
