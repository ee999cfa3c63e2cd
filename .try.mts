import {chromium} from 'playwright-core'
import {readFileSync, mkdirSync} from 'node:fs'
import {readPages} from '/work/wt/sandbox/sandbox/content/stories'
import {layOut} from '/work/wt/sandbox/sandbox/content/print/layouts'
import {sheet} from '/work/wt/sandbox/sandbox/content/print/sheet'
const ed = process.argv[2], only = process.argv[3]?.split(',').map(Number)
const pages = readPages(readFileSync(`sandbox/content/text/${ed}.txt`,'utf8'))
const b = await chromium.launch({executablePath:'/usr/bin/chromium', args:['--no-sandbox']})
const p = await b.newPage({viewport:{width:1200,height:1600}, deviceScaleFactor: +(process.env.D||0.7)})
mkdirSync('/tmp/p',{recursive:true})
for (let i=0;i<pages.length;i++){ if(only&&!only.includes(i+1)) continue
 const {body,styles}=layOut({edition:ed,number:i+1,issue:18204,page:pages[i]!,all:pages})
 await p.setContent(sheet(body,styles)); await p.evaluate(()=>document.fonts.ready)
 const over = await p.evaluate(()=>{const s=document.querySelector('.sheet'); return s? s.scrollHeight-1600:0})
 const cut = await p.evaluate(()=>[...document.querySelectorAll('.text,.list')].filter(f=>f.scrollHeight>f.clientHeight+2||f.scrollWidth>f.clientWidth+2).length); if(cut) console.log('CUT',cut); const figs = await p.evaluate(()=>[...document.querySelectorAll('figure .picture')].map(f=>Math.round(f.getBoundingClientRect().height)))
 console.log(i+1,pages[i]!.layout,'over',over,'pictures',figs.join(' '))
 await p.screenshot({path:`/tmp/p/${ed}-${String(i+1).padStart(2,'0')}.png`})
}
await b.close()
