import type {ToolPageParams} from '@/types/tools';
import {lazyScreen} from '@/ui/lazyScreen';
import {Stack} from '@/ui/stack';

declare module '@/types/routes' {
  interface Routes {
    DataIO: ToolPageParams;
    ClearData: ToolPageParams;
    UploadBMOB: ToolPageParams;
    TestStorage: ToolPageParams & {key?: string};
    Thanks: ToolPageParams;
    QR: ToolPageParams;
    Comment: ToolPageParams;
    TopicTab: ToolPageParams;
  }
}

const DataIO = lazyScreen(async () => (await import('./io/DataIO')).DataIO);

const ClearData = lazyScreen(async () => (await import('./upkeep/ClearData')).ClearData);
const TopicTab = lazyScreen(async () => (await import('./topics/TopicTab')).TopicTab);
const Comment = lazyScreen(async () => (await import('./pages/Comment')).Comment);
const QR = lazyScreen(async () => (await import('./pages/QR')).QR);
const Thanks = lazyScreen(async () => (await import('./pages/Thanks')).Thanks);
const TestStorage = lazyScreen(async () => (await import('./storage/TestStorage')).TestStorage);
const UploadBMOB = lazyScreen(async () => (await import('./storage/UploadBMOB')).UploadBMOB);

export const dataScreens = (
  <>
    <Stack.Screen name="DataIO" component={DataIO} />
    <Stack.Screen name="ClearData" component={ClearData} />
    <Stack.Screen name="UploadBMOB" component={UploadBMOB} />
    <Stack.Screen name="TestStorage" component={TestStorage} />
    <Stack.Screen name="Thanks" component={Thanks} />
    <Stack.Screen name="QR" component={QR} />
    <Stack.Screen name="Comment" component={Comment} />
    <Stack.Screen name="TopicTab" component={TopicTab} />
  </>
);
