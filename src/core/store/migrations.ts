import type {StoredState} from './state-loaded'

/** Version of the state format that this code reads and writes. */
export const STATE_VERSION = 29

/** Each migration converts a state to the version that is its key. */
export type Migrations = Record<number, (state: StoredState) => StoredState | Promise<StoredState>>

/** Runs the migrations above the stored version in ascending order. */
export async function migrate(state: StoredState, migrations: Migrations): Promise<StoredState> {
  const storedVersion = getStateVersion(state)
  if (storedVersion >= STATE_VERSION) return state
  const dueMigrations = Object.entries(migrations)
    .map(([version, migration]) => ({version: Number(version), migration}))
    .filter(({version}) => version > storedVersion && version <= STATE_VERSION)
    .sort((one, other) => one.version - other.version)
  let migrated = state
  for (const {migration} of dueMigrations) migrated = await migration(migrated)
  return migrated
}

export const getStateVersion = ({_persist}: StoredState) => {
  const version = (_persist as {version?: unknown} | undefined)?.version
  return typeof version === 'number' ? version : -1
}
