using Engine;
using Gloabal;
using Modules;
using QVFW;

namespace Dialog3D;

/// <summary>Puts rewards into the player's bag.</summary>
public sealed class BigRewardCommand : LoggedCommand
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    protected override void Run(INotification notification) => GetReward(notification.Body as List<BigRewardOutput>);

    /// <param name="notifyText">Shows the player how much money came in.</param>
    /// <param name="useUnlockMenu">Dishes are unlocked in place of being bought.</param>
    public static void GetReward(List<BigRewardOutput>? rewards, bool notifyText = true, bool useUnlockMenu = false)
    {
        foreach (var reward in rewards ?? [])
            GetReward(reward, notifyText, useUnlockMenu);
    }

    public static void GetReward(BigRewardOutput reward, bool notifyText = true, bool useUnlockMenu = false)
    {
        if (string.IsNullOrEmpty(reward.id))
            return;

        if (useUnlockMenu)
            Bag.Give(reward.type, reward.id, reward.num, notifyText);
        else
            Bag.Buy(reward.type, reward.id, reward.num, notifyText);
    }

    /// <summary>Money that has a counter in the hub flies there from where it is shown.</summary>
    public static void GetRewardFrom(BigRewardOutput reward, SceneObject shown)
    {
        var money = (MoneyType)Cell.Number(reward.id);
        bool flies = reward is { type: GoodsBigType.Money, num: > 0 } && IHub.Instance.HasCounter(money);
        GetReward(reward, notifyText: !flies);

        if (flies)
            AnimationUtil.FlyMoney(shown.Position, money, reward.num);
    }
}
