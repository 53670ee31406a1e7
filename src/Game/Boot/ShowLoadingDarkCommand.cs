using LoadingScene;
using QVFW;

namespace Gloabal;

/// <summary>Covers the screen for a moment, while something behind is set up anew.</summary>
public sealed class ShowLoadingDarkCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        UIManager.GetInstance().ShowUIForms(LoadingScene.ProConst.UIForm.LoadingDark_Form);
        if (notification.Body is LoadingDarkData data)
            (Facade.RetrieveProxy(LoadingDarkDataProxy.NAME) as LoadingDarkDataProxy)?.UpdateLoadingData(data);
    }
}
