import {expect, test} from 'vitest'

import {mayOpen} from './opening-rules'

test.each([
  ['https://a.b/javascript:x', true],
  ['orbzkmzkq://nav/kiosk', true],
  ['mailto:a@b.c', true],
  ['javascript:alert(1)', false],
  [' JavaScript:alert(1)', false],
  ['java\nscript:alert(1)', false],
  ['\u0001data:text/html,x', false],
  ['file:///etc/hosts', false],
  ['content://x', false],
  ['intent://x#Intent;end', false],
  ['about:blank', false],
  ['//elsewhere.test/', false],
  ['www.elsewhere.test', false],
])('the app may open the URL %j: %s', (address, isAllowed) => expect(mayOpen(address)).toBe(isAllowed))
