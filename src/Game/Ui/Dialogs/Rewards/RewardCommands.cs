using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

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

/// <summary>Makes of rewards what the windows show.</summary>
public static class RewardViews
{
    public static RewardViewData Of(List<BigRewardOutput> rewards) => new()
    {
        list = [.. rewards.Select(reward => new RewardViewInfo { type = reward.type, id = reward.id, count = reward.num })],
    };

    /// <summary>One entry for each kind of goods, as several gifts that are taken together often hold the same.</summary>
    public static List<BigRewardOutput> Sum(IEnumerable<BigRewardOutput> rewards) =>
    [
        .. rewards.GroupBy(reward => (reward.type, reward.id))
            .Select(same => new BigRewardOutput { type = same.Key.type, id = same.Key.id, num = same.Sum(reward => reward.num) }),
    ];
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
