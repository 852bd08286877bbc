import { useEffect, useState } from 'react';
import { useParams, useSetParams } from '@/services/navigation';
import type { ParamsOf, ScreenName } from '@/services/routes';

type Params<Name extends ScreenName> = NonNullable<ParamsOf<Name>>;

/**
 * The state of tabs that other screens can select by a parameter of this screen; spread it into `TopTabs`. The
 * parameter is cleared after use, so that the client later returns to the tab that was open.
 */
export function useTabParam<Name extends ScreenName, Param extends keyof Params<Name>>(
  _host: Name,
  param: Param,
  first: NonNullable<Params<Name>[Param]>,
) {
  const asked = useParams<Name>()[param] as typeof first | undefined;
  const setParams = useSetParams<Name>();
  const [chosen, onChoose] = useState(asked ?? first);
  useEffect(() => {
    if (asked === undefined) return;
    onChoose(asked);
    setParams({ [param]: undefined } as Partial<ParamsOf<Name>>);
  }, [asked, param, setParams]);
  return { chosen: asked ?? chosen, onChoose: onChoose as (key: typeof first) => void };
}
