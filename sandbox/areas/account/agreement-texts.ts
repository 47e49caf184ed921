/**
 * Holds the wording of the agreements as plain data, without any logic of its own. Wording that
 * several platforms or carriers share comes from functions that put the name in, the rest are
 * constants, and some entries of the exported list point to the same sections under different
 * titles. agreements.ts picks entries by their place and numbers them by their position in the
 * list, and those numbers are what it stores as signed. A new entry therefore belongs at the end:
 * one put in the middle would shift the ids of all that follow.
 */
interface Agreement {
  /**
   * Becomes the last part of the address that agreements.ts hands out, after `/h5/agreements/`.
   */
  file: string
  /**
   * Sent as both the short and the full name.
   */
  title: string
  /** Where the app shows it, beside the list of all. */
  place?: string
  /** Heading and text of each section. */
  sections: [string, string][]
}

/**
 * Shared by three entries of the list. The name appears in the first section only, so a change to
 * any other section changes all three agreements alike.
 */
const service = (platform: string): Agreement['sections'] => [
  [
    '服务内容',
    `${platform}为货主提供发布货源、寻找承运方、跟踪运输和结算运费的信息服务。运输合同由货主与承运方签订。`,
  ],
  ['账号', '您用本人手机号注册账号，并对账号下的操作负责。发现账号被他人使用时，请立即修改密码并联系客服。'],
  ['发布货源', '货物名称、重量、装卸地址和时间应当真实。法律禁止运输或限制运输的货物不得发布。'],
  ['费用', '收费的服务在您确认之前显示价格。已支付而未使用的服务，按购买时显示的规则退还。'],
  ['责任', '因您提供的信息有误造成的损失由您承担；因平台过错造成的损失由平台依法承担。'],
  ['协议变更', '协议变更会在生效前七天公布。变更后继续使用服务，即表示您接受新的协议。'],
]

/**
 * The name stands in the middle of a sentence here, right after the verb, so it has to be a plain
 * noun.
 */
const privacy = (platform: string): Agreement['sections'] => [
  [
    '我们收集的信息',
    `注册和登录${platform}需要您的手机号；实名认证需要姓名和身份证件；发货需要联系人和地址。`,
  ],
  ['设备权限', '定位、相机、相册、麦克风和通知权限在用到时逐项征得您的同意，拒绝后其他功能照常使用。'],
  ['信息的使用', '您的信息用于完成运输、结算和安全保障，不用于您未同意的其他目的。'],
  ['信息的共享', '承运方只能看到完成运输所需的联系人、地址和货物信息。未经您同意，我们不向其他人提供。'],
  ['您的权利', '您可以在应用内查看、更正和删除个人信息，也可以撤回同意或注销账号。'],
  ['联系我们', '对个人信息的处理有疑问，请拨打应用内显示的客服电话，我们在十五天内答复。'],
]

/**
 * The carrier is named in three of the four sections, as subject and as object. The text about
 * freight is the same whoever carries.
 */
const carriage = (carrier: string): Agreement['sections'] => [
  ['托运', `货主发布货源并经${carrier}接单后，运输合同成立。货物名称、数量和装卸地址以运单为准。`],
  ['装卸与交付', `${carrier}应按约定时间到场装货，妥善保管货物，并凭回单完成交付。`],
  ['运费', '运费按运单约定的单价和结算重量计算，货主应在约定的结算时间内支付。'],
  ['货损', `运输中发生的毁损、灭失由${carrier}赔偿；因货物自然属性或合理损耗造成的除外。`],
]

const deposit: Agreement['sections'] = [
  ['用途', '保证金担保您在撮合交易中履行约定，不计利息，也不用于支付运费。'],
  ['冻结', '交易发生争议时，平台可以冻结保证金，争议处理完毕后解冻。'],
  ['退还', '没有冻结的保证金可以随时申请退还，款项按原支付方式退回。'],
]

/**
 * Used under two titles, for the safe number and for the privacy number, so the wording has to
 * suit both.
 */
const recording: Agreement['sections'] = [
  ['安全号', '您与司机通过安全号通话，双方都看不到对方的真实号码。'],
  ['录音', '通话可能被录音。录音只用于处理纠纷和改进服务，您可以在隐私设置中撤回授权。'],
]

/**
 * Three entries share these sections, each with its own place in the app.
 */
const guarantee: Agreement['sections'] = [
  ['保障范围', '基本保障承担火灾、交通事故造成的货损；综合保障另承担盗抢、雨淋和装卸造成的货损。'],
  ['保障期间', '自货物装车起，至运抵运单所列卸货地止。每车单独计费，赔偿以该车的保障金额为限。'],
  ['报案', '发生货损后请在二十四小时内联系客服，并保留现场照片和单据。'],
]

const fleet: Agreement['sections'] = [
  ['服务内容', '管车版用于管理您的熟车和自有车辆：派车、跟踪和对账。平台不是这些运输的承运人。'],
  ['您的责任', '您录入司机和车辆的信息前，应当取得司机本人的同意。'],
]

const premiumLine: Agreement['sections'] = [
  ['报名', '每个手机号可报名一次，所填线路和预估运费仅用于安排运力，不构成运输合同。'],
  ['奖励', '奖励只发给已签收并付清运费的运单。退款、取消订单和虚假交易没有奖励。'],
]

/** The agreements that the platform publishes. */
export const agreements: Agreement[] = [
  { file: 'platform-service.html', title: '舟衡平台服务协议', sections: service('舟衡平台') },
  {
    file: 'shipper-privacy.html',
    title: '舟衡平台隐私政策（货主版)',
    place: 'S19',
    sections: privacy('舟衡平台'),
  },
  { file: 'group-service.html', title: '岚岳平台用户服务协议', sections: service('岚岳平台') },
  { file: 'group-privacy.html', title: '岚岳平台隐私政策', sections: privacy('岚岳平台') },
  { file: 'fleet.html', title: '管车版服务协议', place: 'S22', sections: fleet },
  { file: 'deposit.html', title: '保证金服务协议', place: 'S06', sections: deposit },
  { file: 'call-recording.html', title: '安全号服务协议', place: 'S18', sections: recording },
  { file: 'carriage.html', title: '货物运输交易协议', place: 'S03', sections: carriage('承运方') },
  {
    file: 'network-service.html',
    title: '网络货运服务协议',
    place: 'S26',
    sections: service('网络货运平台'),
  },
  { file: 'network-carriage.html', title: '货物托运合同', place: 'S26', sections: carriage('网货主体') },
  { file: 'privacy-number.html', title: '隐私号服务敏感个人信息处理协议', place: 'S18', sections: recording },
  { file: 'guarantee.html', title: '货物保障服务协议', place: 'P15', sections: guarantee },
  { file: 'guarantee-driver.html', title: '司机货物保障服务协议', place: 'S27', sections: guarantee },
  { file: 'guarantee-added.html', title: '货物保障补充服务协议', place: 'S28', sections: guarantee },
  { file: 'premium-line.html', title: '精品专线活动协议', place: 'S30', sections: premiumLine },
  {
    file: 'face.html',
    title: '人脸信息处理协议',
    place: 'S20',
    sections: [['处理的信息', '人脸图像只用于核对您与身份证件是否为同一人，核对完成后不再保存。']],
  },
]
