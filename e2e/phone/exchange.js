await phone.signUp()
await phone.press('Exchange')
await phone.press('Select Source Wallet')
await phone.press('My Bitcoin')
await phone.press('Select Receiving Wallet')
await phone.press('My Bitcoin Cash')
for (const digit of '90') await phone.type('Amount', digit)
await phone.press('Next')
await phone.press('Accept') // the provider's terms
await phone.find(/^0\.\d+ BCH$/)

const thumb = await phone.find('Slide to Confirm', 'RCTView')
for (let step = 0; step < 4; step++) {
  phone.send(thumb, 'topAccessibilityAction', { actionName: 'increment' })
  await phone.wait(200)
}
await phone.find('Congratulations!')
await phone.press('Later') // who has money is offered a recovery of the password
await phone.findNone('Later')
await phone.pressBack()
await phone.find('Select Source Wallet')
