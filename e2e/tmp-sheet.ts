import {readFileSync} from 'node:fs'
import {launchChromium} from './chromium'
const [out, width, ...files] = process.argv.slice(2)
const browser = await launchChromium()
const tab = await (await browser.newContext({viewport: {width: Number(width), height: 400}})).newPage()
const imgs = files.map(f => `<img style="height:100%;border:2px solid #888" src="data:image/png;base64,${readFileSync(f).toString('base64')}">`)
await tab.setContent(`<body style="margin:0"><div id=a style="display:flex;align-items:start">${files.map(f => `<img style="min-width:0;flex:0 1 420px;margin:3px;outline:1px solid #555" src="data:image/png;base64,${readFileSync(f).toString('base64')}">`).join('')}</div>`)
await tab.waitForTimeout(200)
await tab.locator('#a').screenshot({path: out})
await browser.close()
