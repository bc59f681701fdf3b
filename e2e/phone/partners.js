await phone.signUp()
await phone.press('Buy')
await phone.press('OK') // whose offers these are
await phone.type('Search region', 'united states')
await phone.press(/^United States of America/)
await phone.press(/Simplex/)

// a page that came with the app: it greets the app, gets the wallet's door, and knocks
const page = await phone.find('Simplex', 'RNCWebView')
const [, seal] = /postMessage\("(.+?)"/.exec(page.props.injectedJavaScript)
const say = (message) => phone.send(page, 'topMessage', { data: seal + JSON.stringify(message), url: 'null' })
say({ created: [{ localId: 1, methods: ['setZelkProvider'], props: {} }], events: [{ localId: 0, name: 'root', map: 'o', raw: 1 }] })
await phone.wait(500)
const [, remoteId] = /"created":\[{"localId":(\d+)/.exec(phone.scripts[0])
say({ calls: [{ callId: 0, remoteId: Number(remoteId), name: 'displayToast', raw: ['Welcome back'] }] })
await phone.find('Welcome back')
await phone.pressBack()
await phone.find('Buy Cryptocurrency')
