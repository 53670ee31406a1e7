/*
 * Holds what the loading scene shows and announces each change, which LoadingUIFormMediator hands
 * to its form.
 */
using QVFW;

namespace LoadingScene;

public sealed partial class LoadingDataProxy() : BaseDataProxy(NAME, new LoadingData())
{
    public new const string NAME = "LoadingDataProxy";

    public LoadingData? Loading_Data => Data as LoadingData;

    public void UpdateLoadingData(LoadingData data)
    {
        // Stored before the notification, so a listener that asks the proxy finds the new data.
        Data = data;
        SendNotification(ProConst.Notify.Command_ShowLoading, data);
    }
}
