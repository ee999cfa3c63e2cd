import {expect, test, vi} from 'vitest'

test('checks for missed messages of other windows when a window becomes visible', async () => {
  const document = Object.assign(new EventTarget(), {visibilityState: 'hidden'})
  vi.stubGlobal('document', document)
  vi.stubGlobal('navigator', {})
  const {otherWindows} = await import('./other-windows.web')
  const listener = vi.fn()
  const unsubscribe = otherWindows.onBroadcast('state', listener)
  const setVisibility = (visibilityState: string) => {
    Object.assign(document, {visibilityState}).dispatchEvent(new Event('visibilitychange'))
    return listener.mock.calls.length
  }
  expect([setVisibility('hidden'), setVisibility('visible')]).toEqual([0, 1])
  unsubscribe()
  expect(setVisibility('visible')).toBe(1)
})
