import { buildSettings } from '../../../base/config';

/** As it is listed, the header of its page, the page for owners and, where it differs, for everybody else. */
type Question = [listTitle: string, title: string, ownerPage: string, otherPage?: string];

// The help pages exist in Chinese only, so these texts are not translated.
const groups: Record<string, Question[]> = {
  忘记密码与注册: [
    ['忘记密码后如何重置？', '重置密码', 'resetPwd'],
    ['如何注册业主账号？', '注册业主账号', 'registerOwnerAccount'],
    ['如何注册经销商账号？', '注册经销商账号', 'registerDisAccount'],
  ],
  查看电站与设备: [
    ['如何查看电站？', '查看电站', 'ownerViewStation', 'disViewStation'],
    ['如何查看设备？', '查看设备', 'ownerViewDevice', 'disViewDevice'],
  ],
  创建电站与设备: [['如何添加电站？', '添加电站', 'ownerViewAddStation', 'disViewAddStation']],
  账号设置: [
    ['如何修改账号信息？', '修改账号信息', 'editAccountInfo'],
    ['如何修改账号邮箱？', '修改邮箱', 'editEmail'],
    ['如何修改密码？', '修改密码', 'editPwd'],
  ],
  电价补贴设置: [
    ['如何设置电站的电价补贴？', '电价补贴', 'ownerStationPrice', 'disStationPrice'],
    ['如何设置账号的电价补贴？', '电价补贴', 'setAccountPrice'],
  ],
};

export const helpGroups = (isOwner: boolean) =>
  Object.entries(groups).map(([title, questions]) => ({
    title,
    questions: questions.map(([listTitle, title, ownerPage, otherPage = ownerPage]) => ({
      listTitle,
      title,
      uri: `${buildSettings.helpServer}/webview/${isOwner ? ownerPage : otherPage}.html`,
    })),
  }));
