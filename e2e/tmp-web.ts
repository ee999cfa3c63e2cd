import {startApplication} from './application'
const app = await startApplication()
const {page, open} = await app.reader(); await page.setViewportSize({width: 393, height: 759}); await open('?device=phone&system=ios'); await app.passFirstStart(page)
await page.setViewportSize({width: 393, height: 759})
await page.waitForTimeout(1500)
for (const t of ['More','Newspaper']) { await page.getByText(t, {exact: true}).last().click(); await page.waitForTimeout(1200) }
await page.screenshot({path: '/tmp/phonework/web.png'})
await (app as any).close?.(); process.exit()
