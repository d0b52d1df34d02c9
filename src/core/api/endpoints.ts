import { post } from './endpoint';

export const endpoints = {
  logout: post('/auth/logout'),
  refreshToken: post<{ refresh_token: string }>('/auth/refresh'),
};
