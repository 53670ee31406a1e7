using QVFW;
using static LevelScene.ProConst.Notify;

namespace LevelScene;

/// <summary>A bar whose button closes the form on top, and leaves the scene after the last one.</summary>
public sealed class NavigationBarUIForm : LevelForm
{
    public Action? NavigationReturnButtonAction { get; set; }

    public override void OnReturnEvent()
    {
        QVFW.Log.ShowDebugLog("OnReturnEvent", DebugLevel.Info, GetType());
        NavigationReturnButtonAction?.Invoke();
    }

    protected override void InitForm()
    {
        CurrentUIType.UIForms_Type = UIFormType.Fixed;
        OnClick("BackButton", ClickSound, OnReturnEvent);
        Own<ShowMainLevelCommand>(COMMAND_ShowLevelMain);
        Own<SelectMapCommand>(COMMAND_UpdateSelectMap);
        Own(new NavigationBarUIFormMediator(this));
    }
}
