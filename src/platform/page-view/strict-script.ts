/**
 * Non-strict functions expose their caller's source text by `Function.prototype.caller`. Scripts may contain tokens, so they run
 * in strict mode.
 */
export const strictScript = (script = '') => script && `'use strict';\n${script}`
