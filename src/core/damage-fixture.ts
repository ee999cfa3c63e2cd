type Answer = Record<string, unknown> | unknown[]
export type Damage = (value: unknown) => unknown

/** For tests: functions that return a wrong value for a field of a response. */
export const damages: [name: string, damage: Damage][] = [
  ['undefined', () => undefined],
  ['null', () => null],
  ['an object', () => ({})],
  ['an empty string', () => ''],
  ['a string', () => 'x'],
  ['the same value as a string', String],
]

/** For tests: yields one copy of the response per field, with that field damaged. */
export function* damageEach(answer: object, damage: Damage, path = ''): Generator<[field: string, answer: Answer]> {
  for (const [name, value] of Object.entries(answer)) {
    const withField = (field: unknown): Answer =>
      Array.isArray(answer) ? answer.with(Number(name), field) : {...answer, [name]: field}
    yield [`${path}${name}`, withField(damage(value))]
    if (typeof value !== 'object' || value === null) continue
    for (const [place, inner] of damageEach(value, damage, `${path}${name}.`)) yield [place, withField(inner)]
  }
}
