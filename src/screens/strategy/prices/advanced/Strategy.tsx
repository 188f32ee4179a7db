/*
 * Offers the kinds of trigger as cards, each with its sample picture, and hands the chosen one
 * back. The choice lives in local state until the button is pressed, so leaving in another way
 * changes nothing. The settings screen's hook receives the result and fits its draft to it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../../base/routes';
import { returnBelow } from '../../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../../i18n';
import { Button } from '../../../../ui/look/Button';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { ChoiceCard } from '../../shared/ChoiceCard';
import { Starred } from '../rows';
import { KINDS, type Kind, kindOf } from './conditions';
import { KindPicture } from './KindPicture';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy': { type?: string } | undefined;
  }
  // The result has a `type` field and that of InputPrice has none, which is how the receiver tells
  // them apart.
  interface RouteResults {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy': { type: Kind };
  }
}

const handBack = returnBelow<'/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy'>;

export default function Strategy({ route }: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy'>) {
  const { t } = useI18nFormat();
  // A missing or unknown type selects TIME_RANGE, so one card is selected from the start.
  const [type, setType] = useState(kindOf(route.params?.type));
  const isNew = useLook() === 'new';
  // Object.keys yields plain strings; kindOf turns them back into Kind without a cast. The cards
  // follow the order of KINDS.
  return (
    <Page contentStyle={styles.page} footer={<Button title={t('base.affirm')} onPress={() => handBack({ type })} />}>
      {Object.keys(KINDS)
        .map(kindOf)
        .map((kind) => (
          <ChoiceCard
            key={kind}
            title={t(KINDS[kind])}
            description={isNew ? undefined : t(`${KINDS[kind]}.desc`)}
            isSelected={kind === type}
            onSelect={() => setType(kind)}
          >
            <View style={styles.body}>
              <KindPicture kind={kind} />
              {kind === 'PERCENTAGE' && <Starred>{t('strategy.percentage.tips')}</Starred>}
              {isNew && <Text kind="label">{t(`${KINDS[kind]}.desc`)}</Text>}
            </View>
          </ChoiceCard>
        ))}
    </Page>
  );
}

/**
 * The body takes no touches itself, so a tap on the picture or text falls to the card around it.
 */
const styles = StyleSheet.create({ page: { paddingBottom: 16 }, body: { gap: 4, pointerEvents: 'none' } });
