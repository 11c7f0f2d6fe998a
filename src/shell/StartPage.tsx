import { Navigate } from 'react-router';
import { useAuth } from '#core/session.ts';
import { accessToken } from '#core/tokens.ts';
import { landingOf } from '#signIn/landing.ts';

/** The bare address leads on to where one works, or to the sign-in. */
export default function StartPage() {
  const { user, isLoading } = useAuth();
  if (isLoading) return null;
  // Signed in, but nobody answered who it is: the frame of the first page says so.
  const isStranger = !user && !accessToken();
  return <Navigate to={isStranger ? '/login' : landingOf(user?.role ?? '')} replace />;
}
