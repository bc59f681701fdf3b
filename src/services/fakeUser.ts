/** Whom the fake world knows. Development builds alone hold it. */
export const fakeUser = {
  username: 'developer',
  password: 'Coins4Developers',
  pin: '1234',
  loginId: 'i2vBIMw+qcQa3vsqF/LwLTHHf3KloCCIEPPZB0XFfqk=',
  loginKey: 'xH55RgjQDnCjId1KkVZ0gsz/W/eAIcbT0x5xbaKfRjY=',
}
