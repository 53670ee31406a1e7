using QVFW;

namespace LoadingScene;

public sealed class LoadingDataProxy() : BaseDataProxy(NAME, new LoadingData())
{
    public new const string NAME = "LoadingDataProxy";

    public LoadingData? Loading_Data => Data as LoadingData;

    public void UpdateLoadingData(LoadingData data)
    {
        Data = data;
        SendNotification(ProConst.Notify.Command_ShowLoading, data);
    }

    [PublicAPI]
    public void DeleteLoadingData() => Loading_Data?.spriteGameObject?.DestroyNow();
}
