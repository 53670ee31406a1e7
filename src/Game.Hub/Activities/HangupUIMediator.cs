using ClientDefine;
using Engine;
using QVFW;

namespace Dialog3D;

/// <summary>Pays what the cafe has earned while the player was away. A card or an advert doubles it.</summary>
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
        if (isSeen)
            Pay(times: 2);
    }

    private void Show(HangupUIOutput2 earned)
    {
        mUIOutput = earned;
        view.timeText.Text = earned.offlineLengthText;

        foreach (var (slot, reward) in Slots.Zip(earned.rewards))
        {
            slot.ShowGoods(reward.type, reward.id, reward.num);
            slot.Need<Text>("num").Text = "x" + MoneyCostOutput.ToText(reward.num);
        }

        view.leftCardNum.Text = earned.cardLeftNumText;
        view.getReward.Object.ActiveSelf = view.getDouble.Object.ActiveSelf = !earned.isVip;
        view.getVIPDouble.Object.ActiveSelf = earned.isVip;
        view.popTip.ActiveSelf = earned.isPopTip;
    }

    private void Double()
    {
        if (mUIOutput is not { cardLeftNum: var cards })
            return;

        if (cards > 0 && !ProxyCollection.userProxy.isAdVip && AdFreeCards.Use())
            Pay(times: 2);
        else
            PlayAd();
    }

    private void Pay(int times)
    {
        if (mUIOutput is not { rewards: var rewards })
            return;

        mUIOutput = null;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Hangup_AddMoney);

        foreach (var (slot, reward) in Slots.Zip(rewards))
        {
            if (times > 1)
                slot.Need("num").GetOrAdd<TextAni>().PlayAni(reward.num, reward.num * times);

            reward.num *= times;
            BigRewardCommand.GetRewardFrom(reward, slot.Need("img"));
        }

        ProxyCollection.yardProxy.ClearHangupState();
        view.After(ClosingTime * times, Dismiss);
    }
}
