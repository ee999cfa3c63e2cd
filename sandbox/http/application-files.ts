import {readFile} from 'node:fs/promises'
import path from 'node:path'

import type {Reply} from './handler'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.wasm': 'application/wasm',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.pdf': 'application/pdf',
  '.zip': 'application/zip',
  '.txt': 'text/plain; charset=utf-8',
}

export const typeOf = (file: string) => types[path.extname(file).toLowerCase()] ?? 'application/octet-stream'

// These paths never return `index.html`, because they aren't screens of the app.
const served = /^\/([a-z]+-[a-z]+(-[a-z]+)?\/|storage\/|site\/|remote-config|connectivity|stored-files\/)/

const hashed = /[.-][0-9a-f]{16,}\./

async function read(file: string): Promise<Reply | undefined> {
  const body = await readFile(file).catch(() => undefined)
  if (!body) return undefined
  return {
    headers: {
      'Content-Type': typeOf(file),
      'Cache-Control': hashed.test(file) ? 'public, max-age=31536000, immutable' : 'no-cache',
      // Allows a service worker in a subfolder to control the whole origin.
      'Service-Worker-Allowed': '/',
    },
    body,
  }
}

/** Serves a file of the web build. Paths without a file extension are screens and return `index.html`. */
export async function applicationFile(dist: string, address: string): Promise<Reply | undefined> {
  const root = path.resolve(dist)
  const file = path.join(root, address)
  if (file !== root && !file.startsWith(root + path.sep)) return undefined
  const found = file === root ? undefined : await read(file)
  return found ?? (path.extname(address) || served.test(address) ? undefined : read(path.join(root, 'index.html')))
}
