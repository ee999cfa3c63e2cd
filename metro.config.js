const path = require('node:path')
const {getDefaultConfig} = require('expo/metro-config')

const settings = require('./build-settings.json')

const config = getDefaultConfig(__dirname)
const title = path.join(__dirname, 'titles', process.env.TITLE || 'quillet')

// `#title/…` is the title that this build serves, chosen by the build setting TITLE.
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, name.startsWith('#title/') ? path.join(title, name.slice('#title/'.length)) : name, platform)
config.resolver.assetExts.push('woff2')
const outside = new RegExp(`^${__dirname}/(dist|build|e2e|sandbox)/.*`)
config.resolver.blockList = [config.resolver.blockList, outside].flat().filter(Boolean)
config.transformer.getTransformOptions = async () => ({transform: {experimentalImportSupport: true, inlineRequires: true}})
// These are written into compiled files, which other titles, settings and copies of the project must not take over.
const values = ['EXPO_PUBLIC_DEVELOPMENT', ...settings].map(name => process.env[name])
config.cacheVersion = [process.env.TITLE || 'quillet', __dirname, ...values].join(':')

module.exports = config
