import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, mkdtempSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { delimiter, join, resolve } from 'node:path'

const folder = mkdtempSync(join(tmpdir(), 'set-up-'))
afterAll(() => rmSync(folder, { recursive: true }))

test('packages are installed when the lock file names others, and never into the folder behind a link', () => {
  const [programs, others, project] = ['programs', 'others', 'project'].map((name) => join(folder, name))
  for (const path of [programs, others, project]) mkdirSync(path)
  writeFileSync(join(programs, 'npm'), '#!/bin/sh\nmkdir node_modules', { mode: 0o755 }) // fails where the link still is
  writeFileSync(join(programs, 'npm.cmd'), '@mkdir node_modules') // the same for Windows
  const installed = { 'node_modules/a': { version: '1.0.0' } }
  writeFileSync(join(others, '.package-lock.json'), JSON.stringify({ packages: installed }))

  const link = join(project, 'node_modules')
  function installs(wanted: object): boolean {
    rmSync(link, { force: true, recursive: true })
    symlinkSync(others, link, 'junction')
    writeFileSync(join(project, 'package-lock.json'), JSON.stringify({ packages: { '': { version: '1.0.0' }, ...wanted } }))
    const env = { ...process.env, PATH: programs + delimiter + process.env.PATH }
    execFileSync(process.execPath, [resolve('tools/setUp.mjs')], { cwd: project, env, stdio: 'inherit' })
    return !existsSync(join(link, '.package-lock.json'))
  }
  expect(installs({ ...installed, 'node_modules/forMacs': { version: '1.0.0', optional: true } })).toBe(false)
  expect(installs({ 'node_modules/a': { version: '1.0.1' } })).toBe(true)
  expect(installs({})).toBe(true)
  expect(existsSync(join(others, '.package-lock.json'))).toBe(true)
})
