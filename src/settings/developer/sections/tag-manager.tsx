import {useRef, useState} from 'react'
import {useSelector} from 'react-redux'

import {getAppliedJentisDebugSession} from '#/analytics/engines/tag-manager/applied-session'
import {config} from '#/core/config/config'
import {setJentisDebugSession} from '#/core/settings/developer-settings'
import {selectJentisDebugSession} from '#/core/settings/developer-settings-selectors'
import {Store} from '#/core/store/store'
import {DevSettingsInfo, FieldRow} from '#/settings/developer/rows'
import {getText} from '#/settings/developer/texts'
import {ListButton} from '#/ui/list/ListButton'
import type {ListItemSection} from '#/ui/list/ListItemList'

/** Fields for a debug session of the tag manager. A changed session takes effect the next time the tag manager starts. */
export function useJentisDevSettings(): ListItemSection | undefined {
  const storedSession = useSelector(selectJentisDebugSession)
  const activeSession = getAppliedJentisDebugSession()
  const typedSession = useRef({version: storedSession?.version ?? '', debugCode: storedSession?.debugCode ?? ''})
  const [clearCount, setClearCount] = useState(0)
  if (!config.analytics.Jentis) return undefined

  const saveSession = () => {
    const version = typedSession.current.version.trim()
    const debugCode = typedSession.current.debugCode.trim()
    void Store.dispatch(setJentisDebugSession(version && debugCode ? {version, debugCode} : undefined))
  }
  const deleteSession = () => {
    typedSession.current = {version: '', debugCode: ''}
    setClearCount(clearCount + 1)
    void Store.dispatch(setJentisDebugSession(undefined))
  }
  const isPending = storedSession?.debugCode !== activeSession?.debugCode || storedSession?.version !== activeSession?.version
  const renderField = (name: 'version' | 'debugCode', placeholder: string) => (
    <FieldRow
      // A new key remounts the field, which clears it.
      key={`${name}${clearCount}`}
      label={getText(`jentis.${name}`)}
      placeholder={placeholder}
      keyboardType={name === 'version' ? 'number-pad' : 'default'}
      initialValue={clearCount ? '' : (storedSession?.[name] ?? '')}
      onChange={newValue => void (typedSession.current[name] = newValue)}
    />
  )
  return {
    title: getText('jentis.title'),
    items: [
      <DevSettingsInfo
        key="active"
        label={getText('jentis.activeSession')}
        value={activeSession ? `${activeSession.version} · ${activeSession.debugCode}` : getText('jentis.noActiveSession')}
      />,
      ...(isPending
        ? [<DevSettingsInfo key="pending" label={getText('jentis.pending')} value={getText('jentis.pendingValue')} />]
        : []),
      renderField('version', '1'),
      renderField('debugCode', '6f1d2c3a-…'),
      <ListButton key="save" title={getText('jentis.save')} onPress={saveSession} />,
      <ListButton key="delete" title={getText('jentis.delete')} onPress={deleteSession} />,
    ],
  }
}
