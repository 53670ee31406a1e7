using Engine;
using Gloabal;
using KVX;
using Modules;
using QVFW;

namespace Dialog3D;

/// <summary>Puts rewards into the player's bag.</summary>
public sealed class BigRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification) => GetReward(notification.Body as List<BigRewardOutput>);

    /// <param name="notifyText">Shows the player how much money came in.</param>
    /// <param name="useUnlockMenu">Dishes are unlocked in place of being bought.</param>
    public static void GetReward(List<BigRewardOutput>? rewards, bool notifyText = true, bool useUnlockMenu = false)
    {
        foreach (var reward in rewards ?? [])
        {
            GetReward(reward, notifyText, useUnlockMenu);
        }
    }

    public static void GetReward(BigRewardOutput reward, bool notifyText = true, bool useUnlockMenu = false)
    {
        if (string.IsNullOrEmpty(reward.id))
        {
            return;
        }
        if (useUnlockMenu)
        {
            ProxyCollection.bagProxy.Give(reward.type, reward.id, reward.num, notifyText);
        }
        else
        {
            ProxyCollection.bagProxy.Buy(reward.type, reward.id, reward.num, notifyText);
        }
    }

    /// <summary>Money that has a counter in the hub flies there from where it is shown.</summary>
    public static void GetRewardFrom(BigRewardOutput reward, SceneObject shown)
    {
        var money = (MoneyType)Cell.Number(reward.id);
        bool flies = reward is { type: GoodsBigType.Money, num: > 0 } && IHub.Instance.HasCounter(money);
        GetReward(reward, notifyText: !flies);
        if (flies)
        {
            AnimationUtil.FlyMoney(shown.Position, money, reward.num);
        }
    }
}

/// <summary>Shows rewards in the reward box, or a newcomer alone on a card.</summary>
public sealed class GetRewardDialogCommand : LoggedCommand
{
    private static readonly Dictionary<GoodsBigType, string> BigMode = new()
    {
        [GoodsBigType.Cat] = Define.UIName.NewCat,
        [GoodsBigType.Waiter] = Define.UIName.NewWaiter,
        [GoodsBigType.Customer] = Define.UIName.NewCustomer,
    };

    protected override void Run(INotification notification)
    {
        if (notification.Body is not List<BigRewardOutput> { Count: > 0 } rewards)
        {
            QVFW.Log.ShowDebugLog("no reward", DebugLevel.Error, GetType());
        }
        else if (rewards is [var only] && BigMode.TryGetValue(only.type, out string? card))
        {
            SendInstanceCommand<ShowDialogCommand>(card, only.id);
        }
        else if (rewards.Where(reward => reward.type == GoodsBigType.Cat).Select(cat => cat.id).ToList() is [_, ..] cats)
        {
            var all = RewardViews.Of(rewards);
            all.HasMetCats = true;
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewCat,
                new Newcomers(cats, () => SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), all)));
        }
        else
        {
            SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), RewardViews.Of(rewards));
        }
    }
}

/// <summary>Several newcomers for one card, which shows them in turn.</summary>
/// <param name="Then">Called once the player has met them all.</param>
public sealed record Newcomers(IReadOnlyList<string> Ids, Action Then);

/// <summary>Shows rewards in the small box.</summary>
public sealed class GetRewardSmallDialogCommand : LoggedCommand
{
    protected override void Run(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardSmallUIForm), RewardViews.Of((List<BigRewardOutput>)notification.Body!));
}

/// <summary>Shows rewards on a banner; the message's type is its title.</summary>
public sealed class ShowRewardDialogCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var data = RewardViews.Of((List<BigRewardOutput>)notification.Body!);
        data.title = string.IsNullOrEmpty(notification.Type) ? data.title : notification.Type;
        SendInstanceCommand<ShowDialogCommand>(nameof(ShowRewardUIForm), data);
    }
}

internal static class RewardViews
{
    public static RewardViewData Of(List<BigRewardOutput> rewards) => new()
    {
        list = [.. rewards.Select(reward => new RewardViewInfo { type = reward.type, id = reward.id, count = reward.num })],
    };
}

/// <summary>Rewards inside another dialog. One without an id leaves its cell empty.</summary>
public sealed class BigRewardScrollAdapter : Adapter<BigRewardOutput>
{
    public BigRewardScrollAdapter(UIContext form, List<BigRewardOutput> list)
    {
        context = form;
        dataList = list;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var reward = dataList![position];
        var icon = itemView.Need<Image>("img");
        bool isFilled = icon.Object.ActiveSelf = !string.IsNullOrEmpty(reward.id);
        icon.Picture = isFilled ? Rule.LoadGoodsSpriteById(reward.type, reward.id) : null;
        itemView.Need<Text>("num").Text = isFilled ? "x" + reward.num : "";
        return itemView;
    }
}
