/** The page's functions can read the text of whoever calls them, unless that is strict. Scripts may carry tokens. */
export const strictScript = (script = '') => script && `'use strict';\n${script}`
