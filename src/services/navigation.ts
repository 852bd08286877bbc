import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { SCREEN_ID } from '@/constants/screens';
import { type ParamsOf, pathTo, type ScreenName } from './routes';

/** The one navigation container; the roots mount it. */
export const navigationRef = createNavigationContainerRef();

type Arguments<Name extends ScreenName> =
  undefined extends ParamsOf<Name>
    ? []
    : Partial<ParamsOf<Name>> extends ParamsOf<Name>
      ? [params?: ParamsOf<Name>]
      : [params: ParamsOf<Name>];

/**
 * Opens a screen wherever it lives. One that is open already comes back to the top instead of opening twice. Nothing
 * happens when it is behind the login and nobody is in, or the other way round.
 */
export function goTo<Name extends ScreenName>(screen: Name, ...[params]: Arguments<Name>): void {
  if (!navigationRef.isReady()) return;
  const [outermost = '', ...inner] = pathTo(screen);
  if (!navigationRef.getRootState()?.routeNames.includes(outermost)) return;
  const nested = inner.reduceRight<object | undefined>(
    (parameters, name) => ({ screen: name, params: parameters, pop: true }),
    params,
  );
  navigationRef.dispatch(CommonActions.navigate(outermost, nested, { pop: true }));
  // An open side menu would lie over the screen.
  if (outermost === SCREEN_ID.DRAWER) navigationRef.dispatch(DrawerActions.closeDrawer());
}

/** Opens a screen anew in the place of the one in focus. */
export function replaceBy<Name extends ScreenName>(screen: Name, params: ParamsOf<Name>): void {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(screen, params));
}

/** Leaves for the bottom tabs, on the one that was open. */
export function goToTabs(): void {
  if (navigationRef.isReady())
    navigationRef.dispatch(CommonActions.navigate(SCREEN_ID.BOTTOM_TABS_STACK, undefined, { pop: true }));
}

export function goBack(): void {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** For the last screen of a task: back past all its screens, to where the client began it. */
export function useLeaveTask(screens: readonly ScreenName[]): () => void {
  const { dispatch } = useNavigation<NavigationProp<ParamListBase>>();
  return () =>
    dispatch(({ routes }) => {
      const origin = routes.findLastIndex(({ name }) => !(screens as readonly string[]).includes(name));
      return StackActions.pop(routes.length - 1 - origin);
    });
}

/** What the route of the screen around this component was given; `goTo` takes care that nothing required is missing. */
export function useParams<Name extends ScreenName>(): NonNullable<ParamsOf<Name>> {
  const { params = {} } = useRoute();
  return params as NonNullable<ParamsOf<Name>>;
}

const openings = new WeakMap<object, number>();
let opened = 0;

/**
 * A key for the form that a route's parameters, or one of them, open. Whoever opens it anew finds it fresh, even where
 * the last one is still in the stack and the parameters say the same.
 */
export function openingKey(handed: object): number {
  const key = openings.get(handed) ?? ++opened;
  openings.set(handed, key);
  return key;
}

/** Changes what the route of the screen around this component was given. */
export function useSetParams<Name extends ScreenName>(): (params: Partial<ParamsOf<Name>>) => void {
  return useNavigation<{ setParams: (params: object | undefined) => void }>().setParams;
}
