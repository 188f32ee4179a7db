// The least that an app with our libraries can be, built like the real one: what `npm run bench` measures that against.
// Its first frame uses every library, since with inline requires an unused one would not be loaded.
import AsyncStorage from '@react-native-async-storage/async-storage';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { configureStore } from '@reduxjs/toolkit';
import axios from 'axios';
import Big from 'big.js';
import dayjs from 'dayjs';
import { registerRootComponent } from 'expo';
import { LinearGradient } from 'expo-linear-gradient';
import { StatusBar } from 'expo-status-bar';
import i18next from 'i18next';
import { Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import Svg, { Circle } from 'react-native-svg';
import { Provider } from 'react-redux';

/**
 * The reducer ignores state and action and gives axios's default timeout, or 0, so the store's
 * state never changes. Reading `axios.defaults` is what loads axios here, and `?? 0` keeps the
 * slice from being undefined, which Redux refuses.
 */
const store = configureStore({ reducer: { cloud: () => axios.defaults.timeout ?? 0 } });
void AsyncStorage.getItem('hello');
// The text is given inline, with no backend to fetch it from, so `t('hello')` in Page has its word
// by the first frame.
void i18next.init({ lng: 'en', resources: { en: { translation: { hello: 'Hello' } } } });

/**
 * Made once, outside the components: a navigator created during a render would be a new component
 * type each time, and React would mount its screens anew.
 */
const Stack = createStackNavigator();
const Tab = createBottomTabNavigator();

/**
 * The text joins three libraries: in a time zone at or east of UTC it reads "Hello 1970 2", from
 * i18next, the year of timestamp 0, and 1 + 1 in Big.
 */
const Page = () => (
  <Animated.View>
    <LinearGradient colors={['#fff', '#eee']}>
      <Text>{`${i18next.t('hello')} ${dayjs(0).year()} ${new Big(1).plus(1)}`}</Text>
    </LinearGradient>
    <Svg width={20} height={20}>
      <Circle cx={10} cy={10} r={8} />
    </Svg>
  </Animated.View>
);
const Tabs = () => (
  <Tab.Navigator>
    {['Home', 'Devices', 'Service', 'Settings'].map((name) => (
      <Tab.Screen key={name} name={name} component={Page} />
    ))}
  </Tab.Navigator>
);

// Without `flex: 1` the outer views would take their height from their content and not fill the
// screen.
registerRootComponent(() => (
  <GestureHandlerRootView style={{ flex: 1 }}>
    <SafeAreaProvider>
      <Provider store={store}>
        <View style={{ flex: 1 }}>
          <StatusBar style="dark" />
          <NavigationContainer>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="tabs" component={Tabs} />
            </Stack.Navigator>
          </NavigationContainer>
        </View>
      </Provider>
    </SafeAreaProvider>
  </GestureHandlerRootView>
));
