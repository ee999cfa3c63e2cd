import {readFileSync} from 'node:fs'
import {launchChromium} from './chromium'
const [file, out, x, y, w, h, z = '1'] = process.argv.slice(2)
const browser = await launchChromium()
const tab = await (await browser.newContext({viewport: {width: Math.round(Number(w)*Number(z)), height: Math.round(Number(h)*Number(z))}})).newPage()
await tab.setContent(`<body style="margin:0;overflow:hidden"><img style="position:absolute;zoom:${z};left:-${x}px;top:-${y}px" src="data:image/png;base64,${readFileSync(file!).toString('base64')}">`)
await tab.waitForTimeout(100)
await tab.screenshot({path: out})
await browser.close()
