using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>A reward of the calendar.</summary>
/// <param name="isSpecail">Whether it is an extra reward, given once <paramref name="day"/> other rewards have been taken.</param>
public sealed record SignInViewInfo(int day, GoodsBigType type, string rewardId, int count, int status, bool isSpecail)
{
    public const int Locked = 0, Waiting = 1, Taken = 2;

    private readonly Rule.GoodsDetailInfo goods = Rule.GetGoodsDetailInfo((int)type, rewardId);

    public string name => goods.name;

    /// <summary>The rarity of the goods; 0 for kinds that have none.</summary>
    public int level => goods.quality;

    public Picture? imgSprite => Rule.LoadGoodsIcon(type, goods.spriteName);

    /// <param name="reward">The id of the goods, a comma and their number.</param>
    public static SignInViewInfo Of(int day, int type, string reward, int status, bool isSpecail)
    {
        var prize = BigRewardOutput.Parse($"{type},{reward}");
        // The player may have won the calendar's cat or dish elsewhere, and gets something else in its place then.
        if (status != Taken) prize = Gift.OrComfort(prize);
        return new(day, prize.type, prize.id, (int)prize.num, status, isSpecail);
    }
}

public sealed class SignInViewData
{
    public List<SignInViewInfo> signInList = [];
    public List<SignInViewInfo> signInSpecialList = [];
}

public sealed class SignInViewDataProxy : ViewDataProxy<SignInViewData>
{
    public void UpdateSignInViewData(SignInViewData shown, string notification) => Show(shown, notification);
}

/// <summary>Sends all rewards of the calendar, with their states, to its dialog.</summary>
public sealed class SignInInitCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        // This call unlocks the rewards of the days that have been counted since the last one.
        CheckDot.IsSignIn();
        var owned = Facade.InstanceProxy<OwnedSignInDataProxy>().data!;
        var shown = new SignInViewData();
        foreach (var (i, (row, status)) in Facade.InstanceProxy<SignInSourceDataProxy>().datas.Zip(owned.statusList).Index())
        {
            shown.signInList.Add(SignInViewInfo.Of(i + 1, row.type, row.reward, status, false));
            if (row.specialtype != 0)
            {
                shown.signInSpecialList.Add(SignInViewInfo.Of(i + 1, row.specialtype, row.specialReward,
                    owned.specialStatusList.ElementAtOrDefault(shown.signInSpecialList.Count), true));
            }
        }
        Facade.InstanceProxy<SignInViewDataProxy>().UpdateSignInViewData(shown, Define.Notify.SignIn_InitData);
    }
}

/// <summary>Sends what there is to know about the reward in the body.</summary>
public sealed class SignInDetailInitCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var day = (SignInViewInfo)notification.Body!;
        var card = day.type == GoodsBigType.ShoppingCard ? ProxyCollection.shoppingCardSourceProxy.GetData(day.rewardId) : null;
        SendNotification(Define.Notify.SignInDetail_InitData, new SignInOutput(
            Rule.GetGoodsDetailInfo((int)day.type, day.rewardId),
            day,
            ProxyCollection.bagProxy.CountPieces(day.type, day.rewardId),
            card?.time,
            card?.outputType), "TypeUI");
    }

    /// <param name="ownedNum">How many the player has of the goods.</param>
    /// <param name="empty1">The seconds for which the lorry of a shopping card is away.</param>
    /// <param name="empty2">The kind of goods that it brings, a <see cref="GoodsSmallType"/>.</param>
    public sealed record SignInOutput(
        Rule.GoodsDetailInfo sourceInfo, SignInViewInfo signInData, long ownedNum, object? empty1, object? empty2);
}

/// <summary>Gives the player the reward in the body, if it can be taken.</summary>
public sealed class ClickDayCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var day = (SignInViewInfo)notification.Body!;
        var calendar = Facade.InstanceProxy<OwnedSignInDataProxy>();
        var days = calendar.data!.statusList;
        var specials = calendar.data.specialStatusList;
        var (list, index) = day.isSpecail ? (specials, Array.IndexOf(calendar.dayArray, day.day)) : (days, day.day - 1);
        if (list.ElementAtOrDefault(index) != SignInViewInfo.Waiting) return;
        list[index] = SignInViewInfo.Taken;
        int taken = days.Count(status => status == SignInViewInfo.Taken);
        foreach (var (i, needed) in calendar.dayArray.Index())
        {
            if (specials[i] == SignInViewInfo.Locked && needed <= taken) specials[i] = SignInViewInfo.Waiting;
        }
        calendar.Save();
        var reward = new BigRewardOutput { type = day.type, id = day.rewardId, num = day.count };
        BuyGoods(reward);
        SendInstanceCommand<CloseDialogCommand>(Define.UI.SignInDetailDialog);
        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), RewardViews.Of([reward]));
        SendCommand(Define.Notify.SignIn_InitData);
    }

    /// <summary>Puts a reward into the bag. A dish can be developed at once.</summary>
    public static void BuyGoods(BigRewardOutput reward) => BigRewardCommand.GetReward(reward, useUnlockMenu: true);
}
