import {spawn} from 'node:child_process'

/** Prevents Expo from loading the `.env` files. Scripts that need these import `read-env-file.ts`. */
const environment = {EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_DOTENV: '1', CI: '1'}

/**
 * Runs a shell command and waits until it has ended. With `quiet`, the output is not printed, but is part of the error if the
 * command fails.
 */
export function run(
  command: string,
  options: {quiet?: boolean; cwd?: string; env?: Record<string, string>; onOutput?: (text: string) => void} = {},
): Promise<string> {
  return new Promise((resolve, reject) => {
    const child = spawn(command, {
      shell: true,
      cwd: options.cwd,
      env: {...process.env, ...environment, ...options.env},
      stdio: ['ignore', options.quiet ? 'pipe' : 'inherit', options.quiet ? 'pipe' : 'inherit'],
    })
    const output: Buffer[] = []
    child.stdout?.on('data', part => {
      output.push(part)
      options.onOutput?.(String(part))
    })
    child.stderr?.on('data', part => output.push(part))
    child.on('error', reject)
    child.on('close', code => {
      const text = Buffer.concat(output).toString()
      if (code === 0) resolve(text)
      else reject(new Error(`"${command}" ended with ${code}\n${text}`))
    })
  })
}
