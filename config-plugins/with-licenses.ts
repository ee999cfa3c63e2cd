import {mkdirSync, readdirSync, readFileSync, writeFileSync} from 'node:fs'
import path from 'node:path'

import {type ConfigPlugin, IOSConfig, withDangerousMod, withXcodeProject} from 'expo/config-plugins'

interface LockedPackage {
  version: string
  license?: string
  dev?: boolean
  optional?: boolean
  devOptional?: boolean
}

const readLicenses = (folder: string) =>
  readdirSync(folder, {withFileTypes: true})
    .filter(entry => entry.isFile() && /^(licen[cs]e|notice|copying)|-license/i.test(entry.name))
    .map(({name}) => readFileSync(path.join(folder, name), 'utf8').trim())
    .join('\n\n')

/**
 * Writes the licences of all packages and fonts to `licenses.txt`, because most of them require that each copy of the app contains
 * their text. The file also lists packages that are only used during the build. `fonts` is the path from the title's `build.json`.
 */
export function writeLicenses(folder: string, projectRoot: string, fonts: string) {
  const namesByText = new Map([[readLicenses(path.join(projectRoot, path.dirname(fonts))), ['Fonts']]])
  const lock = JSON.parse(readFileSync(path.join(projectRoot, 'package-lock.json'), 'utf8'))
  for (const [location, {version, license, ...flags}] of Object.entries<LockedPackage>(lock.packages)) {
    const isProject = location === ''
    if (isProject || flags.dev || flags.optional || flags.devOptional) continue
    const text = readLicenses(path.join(projectRoot, location)) || `License: ${license}`
    const name = location.slice(location.lastIndexOf('node_modules/') + 'node_modules/'.length)
    namesByText.set(text, [...(namesByText.get(text) ?? []), `${name} ${version}`])
  }
  const sections = [...namesByText].map(([text, names]) => `${names.join('\n')}\n\n${text}\n`)
  mkdirSync(folder, {recursive: true})
  writeFileSync(path.join(folder, 'licenses.txt'), sections.join(`\n${'-'.repeat(80)}\n\n`))
}

const withAndroidLicenses: ConfigPlugin<string> = (config, fonts) =>
  withDangerousMod(config, [
    'android',
    project => {
      const {platformProjectRoot, projectRoot} = project.modRequest
      writeLicenses(path.join(platformProjectRoot, 'app/src/main/assets'), projectRoot, fonts)
      return project
    },
  ])

const withIosLicenses: ConfigPlugin<string> = (config, fonts) =>
  withXcodeProject(config, project => {
    const {platformProjectRoot, projectRoot, projectName = ''} = project.modRequest
    writeLicenses(path.join(platformProjectRoot, projectName), projectRoot, fonts)
    IOSConfig.XcodeUtils.addResourceFileToGroup({
      filepath: `${projectName}/licenses.txt`,
      groupName: projectName,
      isBuildFile: true,
      project: project.modResults,
    })
    return project
  })

const withLicenses: ConfigPlugin<{fonts: string}> = (config, {fonts}) =>
  withIosLicenses(withAndroidLicenses(config, fonts), fonts)

export default withLicenses
