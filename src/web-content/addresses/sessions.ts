import {create} from 'zustand'

export interface ExternalWebContentSession {
  /** When it started. Each session has a page view of its own. */
  sessionId: number
  currentUrl: string
  /** Of the last navigation; reading doesn't count. */
  lastActivity: number
  canGoBack: boolean
}

interface SessionStore {
  modules: Partial<Record<string, ExternalWebContentSession>>
  startNewSession: (moduleKey: string, url: string) => void
  setCurrentUrl: (moduleKey: string, url: string, canGoBack: boolean) => void
  /** Each module's page is loaded anew where it is. */
  startAllAnew: () => void
  resetSession: (moduleKey: string) => void
  resetAllSessions: () => void
}

let lastSessionId = 0

/** Two sessions may start within the same millisecond. */
const createSessionId = () => (lastSessionId = Math.max(Date.now(), lastSessionId + 1))

/** Where the reader is within each module; lasts for the run of the application. */
export const useExternalWebContentSessionStore = create<SessionStore>((set, get) => {
  const setSession = (moduleKey: string, session?: ExternalWebContentSession) =>
    set(({modules}) => ({modules: {...modules, [moduleKey]: session}}))

  return {
    modules: {},
    startNewSession: (moduleKey, currentUrl) =>
      setSession(moduleKey, {sessionId: createSessionId(), currentUrl, lastActivity: Date.now(), canGoBack: false}),
    startAllAnew: () =>
      Object.entries(get().modules).forEach(
        ([key, session]) => session && setSession(key, {...session, sessionId: createSessionId(), canGoBack: false}),
      ),
    setCurrentUrl: (moduleKey, currentUrl, canGoBack) =>
      set(({modules}) => {
        const session = modules[moduleKey]
        return session ? {modules: {...modules, [moduleKey]: {...session, currentUrl, canGoBack, lastActivity: Date.now()}}} : {}
      }),
    resetSession: moduleKey => setSession(moduleKey),
    resetAllSessions: () => set({modules: {}}),
  }
})

const MINUTE = 60_000

export const isStale = ({lastActivity}: ExternalWebContentSession, timeOutMinutes: number) =>
  lastActivity < Date.now() - timeOutMinutes * MINUTE

const withoutQuery = (url: string) => url.split('?', 1)[0]!.replace(/\/$/, '')

/** The same page, whatever its query. */
export const isHome = (url: string, homeUrl: string) => withoutQuery(url) === withoutQuery(homeUrl)
