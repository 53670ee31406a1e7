using System.Globalization;
using Gloabal;
using Review;
using Certification = KVX.Rule.Certification;
using Time = KVX.Rule.Time;

/// <summary>The texts that explain the rules for minors, and the buttons below it.</summary>
public static partial class CertificationTool
{
    // The braces are replaced by hours, by an amount in yuan, or by the day on which the next month begins.
    public const string Msg_PlayTimeLength_Pre = "温馨提示：您今日累计游戏时长已达{0}小时，请合理安排游戏时间，劳逸结合。";

    public const string Msg_PlayTimeLength = Certification.Msg_PlayTimeLength;

    public const string Msg_RechargeSingle = "温馨提示：系统检测到您是未成年人，单笔充值金额无法大于{0}，请你选择合适的金额进行充值。";

    public const string Msg_RechargeTotal = "温馨提示：系统检测到您是未成年人，您本月累计充值额度已到达{0}，剩余额度{1}，您的充值额度将在{2}恢复至{3}，请你选择合适的金额进行充值。";

    private static readonly KVX.Rule.PerPlayer<HashSet<TipType>> warnedOf = new(() => []);

    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>The tips. "Point" is the time of day, and "Length" the hours played; "Pre" warns before a limit is reached.</summary>
    public enum TipType
    {
        NoId_Normal = 0,
        NoId_Deadline = 1,
        NoId_Recharge = 2,
        Child_Time_Point_Pre = 3,
        Child_Time_Point = 4,
        Child_Time_Length_Pre = 5,
        Child_Time_Length = 6,
        Child_Recharge_Kid_Star = 7,
        Child_Recharge_Kid = 8,
        Child_Recharge_Single = 9,
        Child_Recharge_Total = 10,
        Adult = 11,
    }

    /// <summary>Shows one of the tips. Returns null for a warning that this player has seen since the game was started.</summary>
    /// <param name="param">The limit that the text names, in yuan.</param>
    /// <param name="pVerifyCallback">Runs when the player has proved their identity.</param>
    public static MessagePopupDialog? ShowTipDialog(TipType type, int param = 0, Action? pVerifyCallback = null)
    {
        bool isWarning = type is TipType.Child_Time_Point_Pre or TipType.Child_Time_Length_Pre;
        if (isWarning && !warnedOf.Value.Add(type))
            return null;

        var popup = Popups.ShowCertificationTipDialog();
        switch (type)
        {
            case TipType.NoId_Normal or TipType.NoId_Recharge:
                _SetDialog_Verify_Cancel(popup, pVerifyCallback);
                break;
            case TipType.NoId_Deadline:
                _SetDialog_Verify_Quit(popup, pVerifyCallback);
                break;
            case TipType.Child_Time_Point or TipType.Child_Time_Length:
                _SetDialog_Quit(popup);
                break;
            default:
                _SetDialog_Close(popup);
                break;
        }

        popup.SetMessageWithContentFilter(TextOf(type, param));
        return popup;
    }

    private static string TextOf(TipType type, int param) => type switch
    {
        TipType.NoId_Normal => "根据国家新闻版署要求，未实名注册的用户只能提供1小时的游戏体验服务，为了不影响您的正常游戏体验，请尽快进行实名认证，我们承诺将严格保护您的个人信息安全。",
        TipType.NoId_Deadline => Certification.MessageDic[Certification.TipType.NoId_Deadline],
        TipType.NoId_Recharge => "根据国家新闻版署要求，您必须进行实名认证后才可以为您提供充值服务，请您尽快进行实名认证。",
        TipType.Child_Time_Point_Pre => "温馨提示：您即将进入防沉迷时间（每日22时至次日8时），请合理安排您的游戏时间。",
        TipType.Child_Time_Point => "温馨提示：系统检测到您是未成年人，您在每日22时至次日8时无法登录游戏，请合理安排您的游戏时间，点击确定退出游戏。",
        TipType.Child_Time_Length_Pre => Fill(Msg_PlayTimeLength_Pre, IsHoliday() ? TIME_LENGTH_HOLIDAY_PRE : TIME_LENGTH_DAILY_PRE),
        TipType.Child_Time_Length => Fill(Msg_PlayTimeLength, IsHoliday() ? TIME_LENGTH_HOLIDAY : TIME_LENGTH_DAILY),
        TipType.Child_Recharge_Kid_Star => "星星不足，您是未成年人无法为您跳转到商城。",
        TipType.Child_Recharge_Kid => "温馨提示：系统检测到您是未成年人，暂时无法为您提供充值服务，感谢您对游戏的支持。",
        TipType.Child_Recharge_Single => Fill(Msg_RechargeSingle, param),
        TipType.Child_Recharge_Total => GetRechargeTotalText(Msg_RechargeTotal, param),
        _ => "",
    };

    private static string GetRechargeTotalText(string text, int limit)
    {
        int paid = ClientDefineFunction.GetMonthMoney(Hall.OrderData, "");
        var next = Time.currentTime.AddMonths(1);
        return Fill(text, paid, Math.Max(limit - paid, 0), $"{next.Year}年{next.Month}月1日", limit);
    }

    private static string Fill(string text, params object[] values) => string.Format(CultureInfo.InvariantCulture, text, values);

    private static void _SetDialog_Verify_Cancel(MessagePopupDialog popup, Action? verified) =>
        SetVerify(popup, "关闭", popup.Dismiss, popup.Dismiss, verified);

    private static void _SetDialog_Verify_Quit(MessagePopupDialog popup, Action? verified) =>
        SetVerify(popup, "退出游戏", () => Quit(popup), () => { }, () =>
        {
            popup.Dismiss();
            verified?.Invoke();
        });

    private static void _SetDialog_Quit(MessagePopupDialog popup)
    {
        _SetDialog_Close(popup);
        popup.OnConfirmButtonClick(() => Quit(popup));
    }

    private static void _SetDialog_Close(MessagePopupDialog popup) => popup.SetButton("确定", MessageButtons.Yellow);

    private static void SetVerify(MessagePopupDialog popup, string left, Action leave, Action begin, Action? verified)
    {
        popup.SetButton(
            left, "立即认证", MessageButtons.Grey, MessageButtons.Yellow, SoundAudioEnum.Dialog_CancelSound, SoundAudioEnum.Dialog_OkSound);
        popup.OnLeftButtonClick(leave.Invoke);
        popup.OnRightButtonClick(() =>
        {
            begin();
            if (HasOwnDialog)
                Popups.ShowCertificationDialog().onVerifySuccess = verified;
            else
                ChannelCertificationRequest(_ => verified?.Invoke(), null);
        });
    }

    private static void Quit(MessagePopupDialog popup)
    {
        popup.Dismiss();
        GameManager.Quit();
    }
}
