import {expect, test, vi} from 'vitest'

test('checks for missed messages of other windows when a window becomes visible', async () => {
  const document = Object.assign(new EventTarget(), {visibilityState: 'hidden'})
  vi.stubGlobal('document', document)
  vi.stubGlobal('navigator', {})
  const {otherWindows} = await import('./other-windows.web')
  const look = vi.fn()
  const unsubscribe = otherWindows.onBroadcast('state', look)
  const showAs = (visibilityState: string) => {
    Object.assign(document, {visibilityState}).dispatchEvent(new Event('visibilitychange'))
    return look.mock.calls.length
  }
  expect([showAs('hidden'), showAs('visible')]).toEqual([0, 1])
  unsubscribe()
  expect(showAs('visible')).toBe(1)
})
