using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Explains a building; "Panel1" to "Panel3" by its type.</summary>
public sealed class BuildingExplainUIForm : BaseDialog<BuildingExplainUIFormMediator>
{
    public Button btn_close { get; set; } = null!;
}

/// <summary>Explains how one of the yard's buildings works.</summary>
public sealed class BuildingExplainUIFormMediator : BaseDialogMediator<BuildingExplainUIForm>
{
    private const int Buildings = 3;

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [Define.Notify.BuildingExplain_Init] = told => Show((int)told.Body!) };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendDisposableCommand<BuildingExplainInitCommand>(data, Define.Notify.BuildingExplain_Init);
    }

    private void Show(int type)
    {
        if (type is < 1 or > Buildings)
            return;

        for (int panel = 1; panel <= Buildings; panel++)
            view.Object.FindDeep($"Panel{panel}")!.ActiveSelf = panel == type;
    }
}
