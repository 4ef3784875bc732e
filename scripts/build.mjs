/*
 * Builds the app by running the shared build routine to its end.
 */
import { buildApp } from './support/build.mjs'

await buildApp()
