/**
 * A function can read the source of its caller through `Function.prototype.caller`, unless the caller runs in strict mode.
 * Injected scripts may contain tokens, so this makes them strict.
 */
export const strictScript = (script = '') => script && `'use strict';\n${script}`
