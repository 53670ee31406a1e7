using ClientDefine;
using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <param name="rewards">Gold, then hearts.</param>
/// <param name="isPopTip">No hearts were earned, and the dialog explains how to get some.</param>
public sealed record HangupUIOutput2(
    string offlineLengthText, List<BigRewardOutput> rewards, string cardLeftNumText, int cardLeftNum, bool isVip, bool isPopTip);

/// <summary>Sends what the shop has earned while the player was away to the dialog.</summary>
public sealed class HangupCommand2 : LoggedCommand
{
    public static bool HasEarnings => ProxyCollection.yardProxy.data is { hangupMoney1: > 0 } or { hangupMoney2: > 0 };

    protected override string LogLine => "HangupCommand";

    protected override void Run(INotification notification)
    {
        var yard = ProxyCollection.yardProxy.data!;
        var away = TimeSpan.FromSeconds(yard.offlineSumLength);
        SendNotification(Define.Notify.Hangup_SetView, new HangupUIOutput2(
            $"{(long)away.TotalHours}小时{away.Minutes}分钟",
            [Earned(MoneyType.Gold, yard.hangupMoney1, "hangupmoney1"), Earned(MoneyType.Heart, yard.hangupMoney2, "hangupmoney2")],
            AdFreeCards.LeftText,
            AdFreeCards.Left,
            ProxyCollection.userProxy.isVip,
            yard.hangupMoney2 == 0));
    }

    private static BigRewardOutput Earned(MoneyType type, long amount, string field)
    {
        if (amount < 0)
        {
            Engine.Log.Error($"HangupCommand2 reward {field}:{amount}");
        }
        return new BigRewardOutput { type = GoodsBigType.Money, id = type.ToString("D"), num = Math.Max(0, amount) };
    }
}

/// <summary>What the shop has earned while the player was away: taken as it is, or twice for an advert, a card or a membership.</summary>
public sealed class HangupUI : BaseDialog<HangupUIMediator>
{
    public Button closeButton { get; set; } = null!;

    public Text timeText { get; set; } = null!;

    public Button getReward { get; set; } = null!;

    public Button getDouble { get; set; } = null!;

    public Button getVIPDouble { get; set; } = null!;

    public Text leftCardNum { get; set; } = null!;

    public SceneObject reward1 { get; set; } = null!;

    public SceneObject reward2 { get; set; } = null!;

    public SceneObject popTip { get; set; } = null!;

    protected internal override void OnReopened(object? data) => Facade.GetInstance().SendDisposableCommand<HangupCommand2>();
}

public sealed class HangupUIMediator : AdvertMediator<HangupUI>
{
    private const float ClosingTime = 0.5f;

    /// <summary>What the dialog pays. Null once that is done, as the dialog stays open a moment longer.</summary>
    private HangupUIOutput2? mUIOutput;

    private SceneObject[] Slots => [view.reward1, view.reward2];

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new(base.ListNotification()) { [Define.Notify.Hangup_SetView] = told => Show((HangupUIOutput2)told.Body!) };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.getReward, () => Pay(times: 1), SoundAudio3DEnum.No_Sound);
        view.AddClickEvent(view.getVIPDouble, () => Pay(times: 2), SoundAudio3DEnum.No_Sound);
        view.AddClickEvent(view.getDouble, Double, SoundAudio3DEnum.No_Sound);
        SendDisposableCommand<HangupCommand2>();
        LoadAd(AdPlace.Hangup);
    }

    protected override void OnAdEnded(bool isSeen)
    {
        if (isSeen) Pay(times: 2);
    }

    private void Show(HangupUIOutput2 earned)
    {
        mUIOutput = earned;
        view.timeText.Text = earned.offlineLengthText;
        foreach (var (slot, reward) in Slots.Zip(earned.rewards))
        {
            slot.ShowGoods(reward.type, reward.id, reward.num);
        }
        view.leftCardNum.Text = earned.cardLeftNumText;
        view.getReward.Object.ActiveSelf = view.getDouble.Object.ActiveSelf = !earned.isVip;
        view.getVIPDouble.Object.ActiveSelf = earned.isVip;
        view.popTip.ActiveSelf = earned.isPopTip;
    }

    private void Double()
    {
        if (mUIOutput is not { cardLeftNum: var cards }) return;
        if (cards > 0 && !ProxyCollection.userProxy.isAdVip && AdFreeCards.Use()) Pay(times: 2);
        else PlayAd();
    }

    private void Pay(int times)
    {
        if (mUIOutput is not { rewards: var rewards }) return;
        mUIOutput = null;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Hangup_AddMoney);
        foreach (var (slot, reward) in Slots.Zip(rewards))
        {
            if (times > 1) slot.Need("num").GetOrAdd<TextAni>().PlayAni(reward.num, reward.num * times);
            reward.num *= times;
            BigRewardCommand.GetRewardFrom(reward, slot.Need("img"));
        }
        ProxyCollection.yardProxy.ClearHangupState();
        view.After(ClosingTime * times, Dismiss);
    }
}
