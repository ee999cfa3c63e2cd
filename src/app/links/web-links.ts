import {config} from '#/core/config/config'

/** Converts a web link to an app link, using the first matching rule in the configuration. */
export function getMatchingDeeplinkForHttpsUrl(url: string) {
  for (const {regex, matchingDeeplink} of config.linking.urlScreenMapping ?? []) {
    regex.lastIndex = 0
    const match = regex.exec(url)
    if (match) return fill(matchingDeeplink, match)
  }
}

/** Replaces the placeholders `$<name>` and `$1` with the groups of the match. */
function fill(template: string, match: RegExpExecArray) {
  const encoded = (text: string | undefined) => encodeURIComponent(text ?? '')
  const named = Object.entries(match.groups ?? {}).map(([name, text]) => [`$<${name}>`, encoded(text)] as const)
  const numbered = match.slice(1).map((text, index) => [`$${index + 1}`, encoded(text)] as const)
  return [...named, ...numbered].reduce((result, [place, text]) => result.replaceAll(place, () => text), template)
}
