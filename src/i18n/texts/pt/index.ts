// Written by tools/texts.mjs: do not edit.
import AIForecastingTexts from './AIForecasting.json';
import AIModeTexts from './AIMode.json';
import AiTexts from './Ai.json';
import AibotTexts from './Aibot.json';
import BatteryCabinetTexts from './BatteryCabinet.json';
import CommsWatchDogTexts from './CommsWatchDog.json';
import ControlTypeMode3Texts from './ControlTypeMode3.json';
import EMSTexts from './EMS.json';
import EmergencyStopTexts from './EmergencyStop.json';
import ErrorTexts from './Error.json';
import GridChargingSOCTexts from './GridChargingSOC.json';
import GridDischargingSOCTexts from './GridDischargingSOC.json';
import LoadControlModeTexts from './LoadControlMode.json';
import OnceRunTimeMinMode3Texts from './OnceRunTimeMinMode3.json';
import OverviewTexts from './Overview.json';
import PVTexts from './PV.json';
import PlantTexts from './Plant.json';
import PowerToGridTexts from './PowerToGrid.json';
import SOCTexts from './SOC.json';
import WIFITexts from './WIFI.json';
import WorkModeTexts from './WorkMode.json';
import acTexts from './ac.json';
import accountTexts from './account.json';
import addDeviceTexts from './addDevice.json';
import addressTexts from './address.json';
import afciTexts from './afci.json';
import agreeTexts from './agree.json';
import alarmTexts from './alarm.json';
import appearanceTexts from './appearance.json';
import baseTexts from './base.json';
import batteryTexts from './battery.json';
import captureRodsTexts from './captureRods.json';
import chargerTexts from './charger.json';
import chargingTexts from './charging.json';
import chartTexts from './chart.json';
import commonTexts from './common.json';
import configTexts from './config.json';
import detailTexts from './detail.json';
import deviceTexts from './device.json';
import dieselTexts from './diesel.json';
import directTexts from './direct.json';
import directConnectionTexts from './directConnection.json';
import exportTexts from './export.json';
import feedbackTexts from './feedback.json';
import firmwareTexts from './firmware.json';
import genTexts from './gen.json';
import gridParamsV2Texts from './gridParamsV2.json';
import guideTexts from './guide.json';
import imageTexts from './image.json';
import installTexts from './install.json';
import intelligentTexts from './intelligent.json';
import inverterTexts from './inverter.json';
import iotTexts from './iot.json';
import loginTexts from './login.json';
import manageTexts from './manage.json';
import messageTexts from './message.json';
import newOrgTexts from './newOrg.json';
import noticeTexts from './notice.json';
import orgDetailTexts from './orgDetail.json';
import ownerTexts from './owner.json';
import paramTexts from './param.json';
import paramSettingTexts from './paramSetting.json';
import paramsControllTexts from './paramsControll.json';
import paramsSelectTexts from './paramsSelect.json';
import paramsSettingTexts from './paramsSetting.json';
import partnerTexts from './partner.json';
import pastTexts from './past.json';
import permissionTexts from './permission.json';
import permissonTexts from './permisson.json';
import pictureTexts from './picture.json';
import quickSwitchTexts from './quickSwitch.json';
import realtimeTexts from './realtime.json';
import reportTexts from './report.json';
import restartTexts from './restart.json';
import selfTexts from './self.json';
import serviceTexts from './service.json';
import settingTexts from './setting.json';
import siteTexts from './site.json';
import smartLoadTexts from './smartLoad.json';
import startTexts from './start.json';
import stateTexts from './state.json';
import stationTexts from './station.json';
import statisticsTexts from './statistics.json';
import strategyTexts from './strategy.json';
import systemTexts from './system.json';
import tagTexts from './tag.json';
import tipTexts from './tip.json';
import toUTexts from './toU.json';
import updatesTexts from './updates.json';
import upgradeTexts from './upgrade.json';
import uploadTexts from './upload.json';
import warnTexts from './warn.json';
import workModelTexts from './workModel.json';

const texts: Record<string, string> = {
  ...AIForecastingTexts,
  ...AIModeTexts,
  ...AiTexts,
  ...AibotTexts,
  ...BatteryCabinetTexts,
  ...CommsWatchDogTexts,
  ...ControlTypeMode3Texts,
  ...EMSTexts,
  ...EmergencyStopTexts,
  ...ErrorTexts,
  ...GridChargingSOCTexts,
  ...GridDischargingSOCTexts,
  ...LoadControlModeTexts,
  ...OnceRunTimeMinMode3Texts,
  ...OverviewTexts,
  ...PVTexts,
  ...PlantTexts,
  ...PowerToGridTexts,
  ...SOCTexts,
  ...WIFITexts,
  ...WorkModeTexts,
  ...acTexts,
  ...accountTexts,
  ...addDeviceTexts,
  ...addressTexts,
  ...afciTexts,
  ...agreeTexts,
  ...alarmTexts,
  ...appearanceTexts,
  ...baseTexts,
  ...batteryTexts,
  ...captureRodsTexts,
  ...chargerTexts,
  ...chargingTexts,
  ...chartTexts,
  ...commonTexts,
  ...configTexts,
  ...detailTexts,
  ...deviceTexts,
  ...dieselTexts,
  ...directTexts,
  ...directConnectionTexts,
  ...exportTexts,
  ...feedbackTexts,
  ...firmwareTexts,
  ...genTexts,
  ...gridParamsV2Texts,
  ...guideTexts,
  ...imageTexts,
  ...installTexts,
  ...intelligentTexts,
  ...inverterTexts,
  ...iotTexts,
  ...loginTexts,
  ...manageTexts,
  ...messageTexts,
  ...newOrgTexts,
  ...noticeTexts,
  ...orgDetailTexts,
  ...ownerTexts,
  ...paramTexts,
  ...paramSettingTexts,
  ...paramsControllTexts,
  ...paramsSelectTexts,
  ...paramsSettingTexts,
  ...partnerTexts,
  ...pastTexts,
  ...permissionTexts,
  ...permissonTexts,
  ...pictureTexts,
  ...quickSwitchTexts,
  ...realtimeTexts,
  ...reportTexts,
  ...restartTexts,
  ...selfTexts,
  ...serviceTexts,
  ...settingTexts,
  ...siteTexts,
  ...smartLoadTexts,
  ...startTexts,
  ...stateTexts,
  ...stationTexts,
  ...statisticsTexts,
  ...strategyTexts,
  ...systemTexts,
  ...tagTexts,
  ...tipTexts,
  ...toUTexts,
  ...updatesTexts,
  ...upgradeTexts,
  ...uploadTexts,
  ...warnTexts,
  ...workModelTexts,
};
export default texts;
