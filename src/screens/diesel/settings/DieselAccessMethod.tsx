import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { SingleCheckedImage, SingleUncheckedImage } from '../../../ui/newui/selectionMarks';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { AccessDrawing } from './AccessDrawing';
import { type accessChoices, accessNames } from './generator';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/accessMethod': ReturnType<typeof accessChoices>;
  }
  interface RouteResults {
    '/screens/paramsController/accessMethod': { changeAccessMethod: number };
  }
}

/** Writes nothing: the settings page below sends the choice with its next submit. */
export default function DieselAccessMethod({ route: { params } }: ScreenProps<'/screens/paramsController/accessMethod'>) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const [chosen, setChosen] = useState(params.value);
  const [candidate, setCandidate] = useState<number>();
  const take = () => {
    setChosen(candidate ?? chosen);
    setCandidate(undefined);
  };

  const mark = (isChosen: boolean) => {
    if (isNew) return isChosen ? <SingleCheckedImage style={styles.mark} /> : <SingleUncheckedImage style={styles.mark} />;
    return isChosen && <CustomIcon name="icon_app_checked-symbol_24" size={20} color={colors.accent} />;
  };
  const handBack = () => returnBelow<'/screens/paramsController/accessMethod'>({ changeAccessMethod: chosen });
  return (
    <Page footer={<Button title={t('base.affirm')} disabled={!accessNames[chosen]} onPress={handBack} />}>
      {params.choices.map((method) => {
        const isChosen = method === chosen;
        return (
          <Card key={method}>
            <Pressable
              accessibilityRole="radio"
              accessibilityLabel={t(accessNames[method])}
              aria-checked={isChosen}
              hitSlop={16}
              onPress={() => (params.takesOutput && method ? setCandidate(method) : setChosen(method))}
            >
              <View style={styles.head}>
                <Text kind="title" color={isChosen ? 'accent' : 'text'}>
                  {t(accessNames[method])}
                </Text>
                {mark(isChosen)}
              </View>
              {method > 0 && <AccessDrawing method={method} color={isChosen ? colors.accent : colors.label} plain={colors.hint} />}
            </Pressable>
          </Card>
        );
      })}
      <Confirm visible={candidate !== undefined} title={t('remind')} onConfirm={take} onCancel={() => setCandidate(undefined)}>
        {t('paramsController.conflictWithLoadControlMode')}
      </Confirm>
    </Page>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  mark: { margin: -18 },
});
