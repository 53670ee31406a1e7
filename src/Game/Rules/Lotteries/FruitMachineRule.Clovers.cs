using Davo3VScene;

namespace KVX.Rule;

public static partial class FruitMachineRule
{
    /// <summary>Reports how many clovers the player has.</summary>
    public static void NetSyncCount(int count) => ResqusetTool.Instance.NetActivitySyncCount(count, Reported);

    /// <inheritdoc cref="NetSyncCount"/>
    public static void NetAddCount(int count) => NetSyncCount(count);

    private static void Reported(bool isSuccess, NetErrorCode error)
    {
        if (isSuccess)
        {
            Facade.GetInstance().InstanceProxy<NetActivityViewDataProxy>().GetRank();
        }
        else if (error == NetErrorCode.Unsteady)
        {
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
        }
    }
}
