export type Account = {
  id: number;
  phone: string;
  email: string;
  password: string;
  name: string;
  title: string;
  department: string;
  hospital: string;
  avatar_url: string;
  staff: boolean;
  /** Of the doctor's application; only an approved doctor can sign in. */
  status: 'pending' | 'approved' | 'rejected';
  license_no?: string;
  years?: number;
  /** May neither post nor reply. */
  muted?: boolean;
  /** May add tracks to the music library, and delete them. */
  uploadsMusic?: boolean;
};

export type Context = {
  url: URL;
  /** The path's named pieces, decoded: "/api/posts/:id" gives `id`. */
  params: Readonly<Record<string, string>>;
  /** Who is signed in by the request's cookie. */
  account: Account | null;
  /** Starts a session; put the returned header into the reply as "Set-Cookie". */
  signIn: (account: Account) => string;
  /** Ends the request's session; returns the header that clears the cookie. */
  signOut: () => string;
};

export type Handler = (request: Request, context: Context) => Response | Promise<Response>;

/** A feature's routes: "GET /api/posts/:id" → handler. The first match in the order of the files wins. */
export type Routes = Readonly<Record<`${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`, Handler>>;
