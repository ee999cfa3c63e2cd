import {existsSync} from 'node:fs'

// Loads the `.env` files. Scripts that run the app must import this module first, but tests must not. Variables set in the shell
// take precedence, as in Expo's own commands.
if (!process.env.EXPO_NO_DOTENV) {
  for (const file of ['.env.local', '.env']) if (existsSync(file)) process.loadEnvFile(file)
}
