// The roads run by themselves, one browser after the other: `npm run browsers`.
import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    root: new URL('../..', import.meta.url).pathname,
    include: ['tests/browsers/*.roads.ts'],
    // Older versions of Node have sockets only when asked.
    execArgv: ['--experimental-websocket'],
    // On a busy machine a browser takes half a minute to start.
    testTimeout: 240_000,
    hookTimeout: 240_000,
    // Browsers that start together hinder each other.
    fileParallelism: false,
  },
})
