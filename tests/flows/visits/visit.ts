import type { ParamsOf } from '../../../app/core/navigation/navigate';
import type { RouteName } from '../../../app/core/navigation/routeNames';
import type { Action } from '../../../app/core/store/action';
import type { Backend } from '../../../backend/server';
import type { Person } from '../../signIn';

export type Params = Record<string, unknown>;

/** Functions can't be sent to a browser: a visit leaves them out. */
type Sent<All> = {
  [Key in keyof All as All[Key] extends (...given: never) => unknown ? never : Key]: All[Key];
};

/** Those that name a record are read from the practice that the tour walks through. */
type Given<All> = Sent<NonNullable<All>> | ((backend: Backend) => Sent<NonNullable<All>>);

type VisitOf<Name, All> = {
  person: Person | null;
  route: Name;
  /** What the screens before it would have put into the store. */
  actions?: (backend: Backend) => Action[];
  /** A text that comes by a timer of the screen, after all else stands: the picture waits for it. */
  showsLater?: string;
} & (undefined extends All ? { params?: Given<All> } : { params: Given<All> });

/** A screen as somebody finds it: who opens it, and with which parameters. */
export type Visit =
  | { [Name in RouteName]: VisitOf<Name, ParamsOf<Name>> }[RouteName]
  | VisitOf<'Gallery', Params | undefined>;
