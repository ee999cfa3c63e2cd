import {config} from '#/core/config/config'

/** Converts a web link to an app link, using the first matching rule in the configuration. */
export function getMatchingDeeplinkForHttpsUrl(url: string) {
  for (const {regex, matchingDeeplink} of config.linking.urlScreenMapping ?? []) {
    // A regex with the flag `g` would otherwise start after its previous match.
    regex.lastIndex = 0
    const match = regex.exec(url)
    if (match) return fillPlaceholders(matchingDeeplink, match)
  }
}

/** Replaces the placeholders `$<name>` and `$1` with the groups of the match. */
function fillPlaceholders(template: string, match: RegExpExecArray) {
  const encode = (text: string | undefined) => encodeURIComponent(text ?? '')
  const namedGroups = Object.entries(match.groups ?? {}).map(([name, text]) => [`$<${name}>`, encode(text)] as const)
  const numberedGroups = match.slice(1).map((text, index) => [`$${index + 1}`, encode(text)] as const)
  let link = template
  for (const [placeholder, text] of [...namedGroups, ...numberedGroups]) link = link.replaceAll(placeholder, text)
  return link
}
