import { afterEach, beforeAll, beforeEach, expect } from '@jest/globals'
import { readdirSync } from 'node:fs'
import { openApp, problems, startAnew } from './app'

// Each file in roads/ walks through one feature of the app, which is started once and never closed.
beforeAll(openApp, 600_000)
beforeEach(startAnew)
afterEach(() => expect(problems()).toEqual([]))

for (const road of readdirSync(`${__dirname}/roads`)) require(`./roads/${road}`)
