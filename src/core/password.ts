/** In characters, wherever a password is made. The backend asks for the same. */
export const SHORTEST_PASSWORD = 6;
