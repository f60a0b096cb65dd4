export { AuthProvider, type AuthState, useAuth } from './AuthProvider';
export { Login } from './Login';
