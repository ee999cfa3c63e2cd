import {useRef, useState} from 'react'
import {useSelector} from 'react-redux'

import {getAppliedJentisDebugSession} from '#/analytics/engines/tag-manager/applied-session'
import {config} from '#/core/config/config'
import {setJentisDebugSession} from '#/core/settings/developer-settings'
import {selectJentisDebugSession} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'
import {DevSettingsInfo, FieldRow} from '#/settings/developer/rows'
import {text} from '#/settings/developer/texts'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'

/** Fields for a debug session of the tag manager. A changed session takes effect the next time the tag manager starts. */
export function useJentisDevSettings(): ListItemSection | undefined {
  const stored = useSelector(selectJentisDebugSession)
  const applied = getAppliedJentisDebugSession()
  const typed = useRef({version: stored?.version ?? '', debugCode: stored?.debugCode ?? ''})
  const [round, setRound] = useState(0)
  if (!config.analytics.Jentis) return undefined

  const save = () => {
    const version = typed.current.version.trim()
    const debugCode = typed.current.debugCode.trim()
    void Store.dispatch(setJentisDebugSession(version && debugCode ? {version, debugCode} : undefined))
  }
  const remove = () => {
    typed.current = {version: '', debugCode: ''}
    setRound(round + 1)
    void Store.dispatch(setJentisDebugSession(undefined))
  }
  const isPending = stored?.debugCode !== applied?.debugCode || stored?.version !== applied?.version
  const field = (name: 'version' | 'debugCode', placeholder: string) => (
    <FieldRow
      key={`${name}${round}`}
      label={text(`jentis.${name}`)}
      placeholder={placeholder}
      keyboardType={name === 'version' ? 'number-pad' : 'default'}
      initialValue={round ? '' : (stored?.[name] ?? '')}
      onChange={next => void (typed.current[name] = next)}
    />
  )
  return {
    title: text('jentis.title'),
    items: [
      <DevSettingsInfo
        key="active"
        label={text('jentis.activeSession')}
        value={applied ? `${applied.version} · ${applied.debugCode}` : text('jentis.noActiveSession')}
      />,
      ...(isPending
        ? [<DevSettingsInfo key="pending" label={text('jentis.pending')} value={text('jentis.pendingValue')} />]
        : []),
      field('version', '1'),
      field('debugCode', '6f1d2c3a-…'),
      <ListButton key="save" title={text('jentis.save')} onPress={save} />,
      <ListButton key="delete" title={text('jentis.delete')} onPress={remove} />,
    ],
  }
}
