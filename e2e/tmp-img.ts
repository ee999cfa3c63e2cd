import {open, walk, shoot, sheet, done, sleep} from './tmp-lib'
for (const [system, window] of [['ios', 'phone'], ['android', 'tablet']] as const) {
  const p = open(system, {window})
  await walk(p, 'Accept all', 'Continue', 500, ...(window === 'phone' ? ['More'] : []), 'Newspaper', /^Wednesday, 23/, 4000, 'Continue', 500, 'Continue', 500, 'Continue', 500, 'Continue', 800)
  const images = ['Sea', 'Land, with a caption that is long enough to need a second line on every phone that is sold today'].map(caption => ({path: 'Image-710207011.jpg', caption}))
  await p.post('OPEN_IMAGE_VIEWER_REQUEST', {images, activeIndex: 1}); await sleep(800)
  await shoot(p, system + 'img')
  p.end()
}
await sheet('img', 1300)
await done()
