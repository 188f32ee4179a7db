import { useState } from 'react';
import type { ScreenProps } from '../../../../base/routes';
import { returnBelow } from '../../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../../i18n';
import { Button } from '../../../../ui/look/Button';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { ChoiceCard } from '../../shared/ChoiceCard';
import { KINDS, type Kind, kindOf } from './conditions';
import { KindPicture } from './KindPicture';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy': { type?: string } | undefined;
  }
  interface RouteResults {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy': { type: Kind };
  }
}

const handBack = returnBelow<'/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy'>;

export default function Strategy({ route }: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy'>) {
  const { t } = useI18nFormat();
  const [type, setType] = useState(kindOf(route.params?.type));
  return (
    <Page footer={<Button title={t('base.affirm')} onPress={() => handBack({ type })} />}>
      {Object.keys(KINDS)
        .map(kindOf)
        .map((kind) => (
          <ChoiceCard
            key={kind}
            title={t(KINDS[kind])}
            description={t(`${KINDS[kind]}.desc`)}
            isSelected={kind === type}
            onSelect={() => setType(kind)}
          >
            <KindPicture kind={kind} />
            {kind === 'PERCENTAGE' && <Text kind="hint">{t('strategy.percentage.tips')}</Text>}
          </ChoiceCard>
        ))}
    </Page>
  );
}
