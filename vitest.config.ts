import { defineConfig, mergeConfig } from 'vitest/config'
import app from './vite.config.ts'

const SANDBOX = 'tests/unit/sandbox/**/*.test.ts'
/** Generous, since a busy machine is no fault of the code. */
const testTimeout = 30_000

export default defineConfig({
  test: {
    silent: 'passed-only',
    projects: [
      mergeConfig(
        app,
        defineConfig({
          test: {
            name: 'app',
            include: ['tests/unit/**/*.test.ts'],
            exclude: [SANDBOX],
            environment: 'happy-dom',
            unstubGlobals: true,
            testTimeout,
            // Shares the simulated browser's code between files, which takes a third of the time.
            pool: 'vmThreads',
            vmMemoryLimit: '1GB',
            // Its modules import styles, which only the bundler understands.
            server: { deps: { inline: ['vant'] } },
          },
        }),
      ),
      {
        resolve: app.resolve,
        // Each test has a world of its own, so the files can share one server's code.
        test: { name: 'sandbox', include: [SANDBOX], environment: 'node', isolate: false, unstubGlobals: true, testTimeout },
      },
    ],
  },
})
