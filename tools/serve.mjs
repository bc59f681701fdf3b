// node tools/serve.mjs FOLDER: serves a build on a free port, with the app's own servers below /servers.
// An unknown path gives index.html, as a single-page app needs.
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import { extname, join, normalize } from 'node:path'
import { pathToFileURL } from 'node:url'

import { answer } from '../servers/answer.mjs'

const types = {
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.html': 'text/html',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
}

export const serve = (folder, port) =>
  new Promise((resolve, reject) => {
    const server = createServer(async (request, response) => {
      if (request.url.startsWith('/servers/')) return await answer(request, response)
      const send = async (name) => {
        const body = await readFile(join(folder, name))
        // Names of built files change with their content.
        const keep = name.startsWith('/_expo/') || name.startsWith('/assets/')
        response.writeHead(200, {
          'content-type': types[extname(name)] ?? 'application/octet-stream',
          'cache-control': keep ? 'max-age=31536000, immutable' : 'no-cache',
        })
        response.end(body)
      }
      try {
        const path = normalize(decodeURIComponent(new URL(request.url, 'http://localhost').pathname))
        await send(path).catch(async (error) => {
          if (extname(path) !== '') throw error
          await send('/index.html')
        })
      } catch {
        response.writeHead(404).end()
      }
    })
    server.on('error', reject)
    server.listen(port, '127.0.0.1', () => resolve(server))
  })

if (import.meta.url === pathToFileURL(process.argv[1]).href) {
  const server = await serve(process.argv[2], 0)
  console.log(`Port ${server.address().port}`)
}
