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
  /** State of the doctor's application. Only an approved doctor can sign in. */
  status: 'pending' | 'approved' | 'rejected';
  license_no?: string;
  years?: number;
  /** True if the doctor may neither post nor reply. */
  muted?: boolean;
  /** True if the doctor may add music to the library and delete it. */
  uploadsMusic?: boolean;
};

export type Context = {
  url: URL;
  /** The path's variable parts: "/api/posts/:id" gives `id`. */
  params: Readonly<Record<string, string>>;
  account: Account | null;
  /** Starts a session. The reply must have the returned text as its "Set-Cookie" header. */
  signIn: (account: Account) => string;
  /** Ends the session. The reply must have the returned text as its "Set-Cookie" header. */
  signOut: () => string;
};

export type Handler = (request: Request, context: Context) => Response | Promise<Response>;

/** The routes of one feature, for example "GET /api/posts/:id", and their handlers. */
export type Routes = Readonly<Record<`${'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'} /${string}`, Handler>>;
