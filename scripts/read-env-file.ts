import {existsSync} from 'node:fs'

// Loads the `.env` files. Import it first in scripts that run the application, but not in tests. Variables set in the shell take
// precedence, as in Expo's own commands.
if (!process.env.EXPO_NO_DOTENV) {
  for (const file of ['.env.local', '.env']) if (existsSync(file)) process.loadEnvFile(file)
}
