import { Linking, Platform } from 'react-native'

import { links } from './links'

test('an iPhone follows the link of its start once, and Android the one of each window', async () => {
  for (const link of ['first', 'first', 'second']) jest.spyOn(Linking, 'getInitialURL').mockResolvedValueOnce(link)
  expect(await links.takeInitialUrl()).toBe('first')
  expect(await links.takeInitialUrl()).toBeNull()
  jest.replaceProperty(Platform, 'OS', 'android')
  expect(await links.takeInitialUrl()).toBe('first')
  expect(await links.takeInitialUrl()).toBe('second')
})
