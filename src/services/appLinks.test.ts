import { makeDeepLink } from './appLinks';

test.each([
  [
    '/reset/?type=individual&token=a%2Bb&contact=%2B79000000001&branch_code=oren',
    {
      route: 'ResetPassword',
      letter: { type: 'individual', token: 'a+b', contact: '+79000000001', branch_code: 'oren' },
    },
  ],
  ['/registration/simple/', { route: 'EntitySimpleRegister', letter: {} }],
  ['/Reset/?token=a', null],
  ['.example.com/reset/?token=a', null],
])('%s', (rest, expected) => {
  expect(makeDeepLink(`http://localhost${rest}`)).toEqual(expected);
});
