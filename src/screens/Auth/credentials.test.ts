import { credentialsOf } from './credentials';

test.each([
  ['contact', '89121234567', '+79121234567'],
  ['login', '8 (912) 123-45-67', '+7 (912) 123-45-67'],
  ['account', '89121234567', '89121234567'],
  ['contact', '89121234567@example.com', '89121234567@example.com'],
  ['login', '8601000001', '8601000001'],
])('the login of type %s typed as %s is sent as %s', (type, login, sent) => {
  expect(credentialsOf({ type, login, password: '' }).login).toBe(sent);
});
