// What every command in package.json begins with: on a fresh clone the tools that it calls aren't there yet
import { installPackages } from './setup.mjs'

await installPackages()
