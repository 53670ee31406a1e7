using Davo3VScene;

namespace KVX.Rule;

/// <summary>What the server is told of the clovers that pay for the lucky wheel.</summary>
public static partial class FruitMachineRule
{
    private static ResqusetTool Server => ResqusetTool.Instance;
    private static NetActivityViewDataProxy NetActivity => Facade.GetInstance().InstanceProxy<NetActivityViewDataProxy>();

    /// <summary>Reports how many clovers the player has.</summary>
    public static void NetSyncCount(int count) => Server.NetActivitySyncCount(count, Reported);

    private static void Reported(bool isSuccess, NetErrorCode error)
    {
        if (isSuccess)
            NetActivity.GetRank();
        else if (error == NetErrorCode.Unsteady)
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
    }
}
