import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef, useState} from 'react';
import {ActivityIndicator, Image, StyleSheet, View} from 'react-native';
import {WebPage} from '@/platform/WebPage';
import {tellAfterRun} from '@/shell/afterRun';
import {YJX_SITE} from '@/shell/Constants';
import {GlobalState} from '@/shell/GlobalState';
import {loadLinkSettings} from '@/shell/linkSettings';
import type {ScreenProps} from '@/types/routes';
import {AppTitle} from '@/ui/AppTitle';
import {Disc} from '@/ui/Disc';
import {GradientButton} from '@/ui/GradientButton';
import {Icon} from '@/ui/Icon';
import {ScrollView} from '@/ui/ScrollView';
import {Text} from '@/ui/Text';
import {color, space, TOUCH} from '@/ui/theme';
import {CopiedLink} from '../CopiedLink';
import {link, readRedirect, unlink} from './account';
import {INTRODUCTION, LINKED} from './accountTexts';
import {URL_ZIROREDEDO} from './YjxClient';

type Step = 'introduction' | 'login' | 'busy' | 'linked';

const currentStep = (): Step => (GlobalState.ZiRorEdedo.userInfo.user_id ? 'linked' : 'introduction');

/** Links the watch account and ends the link. */
export function ConnectYJX({route}: ScreenProps<'ConnectYJX'>) {
  const navigation = useNavigation<ScreenProps<'ConnectYJX'>['navigation']>();
  const [step, setStep] = useState(currentStep);
  const takenCode = useRef('');

  // Opened right after the start of the app, the page may be there before the link is read.
  useEffect(() => {
    void loadLinkSettings().then(() => setStep(shown => (shown === 'introduction' ? currentStep() : shown)));
  }, []);

  async function work(change: Promise<string>) {
    setStep('busy');
    const fault = await change;
    if (fault) tellAfterRun(`\r\n${fault}`);
    setStep(currentStep());
  }

  /** The page that the login leads back to may be reported several times. */
  function onPage(title: string, address: string) {
    const answer = readRedirect(title, address);
    if (!answer || answer.code === takenCode.current) return;
    takenCode.current = answer.code;
    void work(link(answer.scope, answer.code));
  }

  return (
    <View style={styles.screen}>
      <AppTitle title={route.params?.description ?? ''} back={{onPress: () => navigation.popToTop()}} />
      {step === 'login' && <WebPage url={URL_ZIROREDEDO} onPage={onPage} />}
      {step === 'busy' && <ActivityIndicator size="large" color="#0000ff" style={styles.busy} />}
      {step === 'introduction' && (
        <Page texts={INTRODUCTION}>
          <GradientButton
            {...button}
            label="同意联接郁金香"
            onPress={() => {
              takenCode.current = '';
              setStep('login');
            }}
          />
        </Page>
      )}
      {step === 'linked' && (
        <Page texts={LINKED}>
          <GradientButton {...button} label="断开郁金香" onPress={() => work(unlink())} />
          <User />
        </Page>
      )}
    </View>
  );
}

const button = {icon: 'MaterialCommunityIcons/flower-tulip', iconSize: 22, height: TOUCH} as const;

function Page({texts, children}: {texts: string[]; children: React.ReactNode}) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.pictures}>
        <Disc size={64} icon="MaterialCommunityIcons/flower-tulip" iconSize={36} bgColorArray={['#f2711c']} />
        <Text size={30} style={styles.dots}>
          <Text style={{color: '#f2711c'}}>· </Text>
          <Text style={{color: 'gray'}}>· </Text>
          <Text style={{color: color.appTitle.background}}>·</Text>
        </Text>
        <Disc
          size={64}
          icon="MaterialCommunityIcons/run-fast"
          iconSize={36}
          bgColorArray={[color.appTitle.background]}
        />
      </View>
      {children}
      <View style={styles.box}>
        {YJX_SITE !== '' && <CopiedLink label="“郁金香运动”的官网" url={YJX_SITE} />}
        {texts.map(text => (
          <Text key={text} size={13} selectable style={styles.text}>
            {text}
          </Text>
        ))}
      </View>
    </ScrollView>
  );
}

function User() {
  const {avatar, name} = GlobalState.ZiRorEdedo.userInfo;
  return (
    <View style={styles.user}>
      <Text size={15} role="heading">
        郁金香账号信息
      </Text>
      <View style={styles.avatar}>
        {avatar.startsWith('https://') ? (
          <Image source={{uri: avatar}} style={styles.picture} />
        ) : (
          <Icon name="FontAwesome/user" size={40} color="lightgray" />
        )}
      </View>
      <Text size={17}>{name}</Text>
    </View>
  );
}

const AVATAR = 80;

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: color.info.bg},
  busy: {flex: 1},
  page: {padding: space.l, gap: space.l},
  pictures: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.m},
  dots: {fontWeight: 'bold'},
  box: {
    padding: space.m,
    gap: space.m,
    borderRadius: 8,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: color.info.border,
    backgroundColor: 'white',
  },
  text: {lineHeight: 22},
  user: {alignItems: 'center', gap: space.s},
  avatar: {
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    borderWidth: 1,
    borderColor: color.info.border,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  picture: {width: AVATAR, height: AVATAR},
});
