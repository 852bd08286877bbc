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

/** The app's only navigation container. */
export const navigationRef = createNavigationContainerRef();

type Arguments<Name extends ScreenName> =
  undefined extends ParamsOf<Name>
    ? []
    : Partial<ParamsOf<Name>> extends ParamsOf<Name>
      ? [params?: ParamsOf<Name>]
      : [params: ParamsOf<Name>];

/**
 * Opens a screen in whichever navigator has it, or returns to it if it is open already. Does nothing if the screen
 * needs a login and nobody is logged in, or the other way round.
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
  // An open side menu would cover the screen.
  if (outermost === SCREEN_ID.DRAWER) navigationRef.dispatch(DrawerActions.closeDrawer());
}

/** Replaces the focused screen, also by a new instance of the same one. */
export function replaceBy<Name extends ScreenName>(screen: Name, params: ParamsOf<Name>): void {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(screen, params));
}

/** Returns to the bottom tab that was open. */
export function goToTabs(): void {
  if (navigationRef.isReady())
    navigationRef.dispatch(CommonActions.navigate(SCREEN_ID.BOTTOM_TABS_STACK, undefined, { pop: true }));
}

export function goBack(): void {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
}

/** For the last of several screens that belong together: returns to the screen before them. */
export function useLeaveTask(screens: readonly ScreenName[]): () => void {
  const { dispatch } = useNavigation<NavigationProp<ParamListBase>>();
  return () =>
    dispatch(({ routes }) => {
      const origin = routes.findLastIndex(({ name }) => !(screens as readonly string[]).includes(name));
      return StackActions.pop(routes.length - 1 - origin);
    });
}

/** For a screen that was opened for a result: goes back, and adds the result to the parameters of the opener. */
export function useGoBackWith<Opener extends ScreenName>(): (result: Partial<ParamsOf<Opener>>) => void {
  const { dispatch } = useNavigation<NavigationProp<ParamListBase>>();
  return (result) =>
    dispatch(({ routes }) => StackActions.popTo(routes.at(-2)?.name ?? '', result, { merge: true }));
}

/** The parameters of this component's screen. `goTo` makes sure that no required one is missing. */
export function useParams<Name extends ScreenName>(): NonNullable<ParamsOf<Name>> {
  const { params = {} } = useRoute();
  return params as NonNullable<ParamsOf<Name>>;
}

const openings = new WeakMap<object, number>();
let opened = 0;

/**
 * A React key for a form, from the screen's parameters or one of them. Each `goTo` passes a new object, so a form that
 * is opened again starts afresh, even if the screen was still open and the parameters look the same.
 */
export function openingKey(params: object): number {
  const key = openings.get(params) ?? ++opened;
  openings.set(params, key);
  return key;
}

/** Changes the parameters of this component's screen. */
export function useSetParams<Name extends ScreenName>(): (params: Partial<ParamsOf<Name>>) => void {
  return useNavigation<{ setParams: (params: object | undefined) => void }>().setParams;
}
