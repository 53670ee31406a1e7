using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>
/// Shows rewards in the reward box, or a newcomer alone on a card. The message's type says where they come from, when that isn't plain.
/// </summary>
public sealed class GetRewardDialogCommand : LoggedCommand
{
    private static readonly Dictionary<GoodsBigType, string> bigMode = new()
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
        else if (rewards is [var only] && bigMode.TryGetValue(only.type, out string? card))
        {
            SendInstanceCommand<ShowDialogCommand>(card,
                string.IsNullOrEmpty(notification.Type) ? only.id : new Newcomers([only.id], notification.Type));
        }
        else if (rewards.Where(reward => reward.type == GoodsBigType.Cat).Select(cat => cat.id).ToList() is [_, ..] cats)
        {
            // Nobody should learn of a new cat from a small picture in a box, so it is met on its card even when it hasn't come alone.
            // After the cards, the box shows what has come with it.
            var others = rewards.FindAll(reward => reward.type != GoodsBigType.Cat);
            var box = Describe(others.Count > 0 ? others : rewards, notification.Type);
            box.HasMetCats = true;
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.NewCat,
                new Newcomers(cats, box.Note, () => SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), box)));
        }
        else
        {
            SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), Describe(rewards, notification.Type));
        }
    }

    private static RewardViewData Describe(List<BigRewardOutput> rewards, string? note)
    {
        var all = RewardViews.Of(rewards);
        all.Note = note ?? "";
        return all;
    }
}

/// <summary>Newcomers for one card, which shows them in turn.</summary>
/// <param name="Note">Where they come from, when that isn't plain.</param>
/// <param name="Then">Called once the player has met them all.</param>
public sealed record Newcomers(IReadOnlyList<string> Ids, string Note, Action? Then = null);
