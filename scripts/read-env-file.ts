import {existsSync} from 'node:fs'

// Imported first by whatever runs the application, never by tests. What the shell sets counts more, as with Expo's own commands.
if (!process.env.EXPO_NO_DOTENV) {
  for (const file of ['.env.local', '.env']) if (existsSync(file)) process.loadEnvFile(file)
}
