using Davo3VScene;
using Dialog3D;

namespace KVX.Rule;

/// <summary>What the server is told of the clovers that pay for the lucky wheel.</summary>
public static partial class FruitMachineRule
{
    private static ResqusetTool Server => ResqusetTool.Instance;
    private static NetActivityViewDataProxy NetActivity => Facade.GetInstance().InstanceProxy<NetActivityViewDataProxy>();

    /// <summary>Reports how many clovers the player has, and which top prize they are for.</summary>
    public static void NetSyncCount(int count)
    {
        ChooseTopPrize();
        Server.NetActivitySyncCount(count, Reported);
    }

    /// <summary>The top prize of the ranking. Who has its cat or dish plays for one that is missing, as long as there is any.</summary>
    public static BigRewardOutput? ChooseTopPrize()
    {
        var activity = ProxyCollection.topActivityProxy1;
        if (activity.GetTopReward() is not { } prize || !Gift.IsOwned(prize.type, prize.id))
            return activity.GetTopReward();

        var others = RankPrize.Of(RankPrize.Clover).SelectMany(row => ThisFunction.SplitVerticalLine(row.insteadOfTopPrize))
            .Select(BigRewardOutput.Parse);
        if (others.FirstOrDefault(other => Gift.WouldArrive(other.type, other.id)) is { } missing)
            activity.data.rewards = activity.data.rewards2 = missing;

        return activity.GetTopReward();
    }

    private static void Reported(bool isSuccess, NetErrorCode error)
    {
        if (isSuccess)
            NetActivity.GetRank();
        else if (error == NetErrorCode.Unsteady)
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
    }
}
