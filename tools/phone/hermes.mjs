// Runs a program on Hermes, the phones' engine, and answers its questions. The engine itself can only print, but its debugger
// listens too: the program prints a question and stops, and the debugger is told to put the answer into it.
import { spawn } from 'node:child_process'
import { createInterface } from 'node:readline'

const system = { darwin: 'osx', linux: 'linux64', win32: 'win64' }[process.platform]
const engine = `node_modules/hermes-engine-cli/${system}-bin/hdb`
const mark = 'phone.ask:'

/** Gives what the program printed; unless that ends with "passed", as an error. */
export const runOnHermes = (program, answer) =>
  new Promise((resolve, reject) => {
    const child = spawn(engine, ['--lazy', program], { stdio: ['pipe', 'pipe', 'inherit'] })
    const log = []
    let isAsking = false
    createInterface(child.stdout).on('line', (line) => {
      if (line.startsWith(mark)) {
        isAsking = true
        const text = JSON.stringify(answer(JSON.parse(line.slice(mark.length))))
        child.stdin.write(`exec phone.reply = ${text}, null\ncontinue\n`)
      } else if (!isAsking) log.push(line)
      else if (line === 'Continuing execution') isAsking = false // what came before was the debugger's
    })
    child.on('error', reject)
    child.on('close', () => (log.at(-1)?.endsWith('passed') ? resolve(log.join('\n')) : reject(new Error([...log, `failed: ${program}`].join('\n')))))
  })
