using Engine;
using QVFW;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Takes a level's board down, and brings back the forms that the level hid.</summary>
public sealed class QuiteLevelCommand : LevelCommand
{
    public const string HubForm = "Davo3VUI";

    /// <summary>The forms that are hidden while a level is played.</summary>
    public static List<string> FormsBeneath() => Forms.GetAllForms().FindAll(name =>
        name != ProConst.UIForm.PLAYLEVEL_FROMS && Forms.GetForm(name) is { CurrentUIType.UIForms_Type: not UIFormType.Tip });

    /// <summary>Shows the hidden forms again. Turned on edge they get the result's notifications, but stay invisible.</summary>
    public static void WakeFormsBeneath(bool onEdge)
    {
        foreach (string name in FormsBeneath().Where(name => !onEdge || name != HubForm))
        {
            Forms.SetShowWithoutFramework(name);
            if (name != HubForm)
                Forms.GetForm(name)!.SetFormVertical(onEdge);
        }
    }

    public static void Leave()
    {
        Forms.CloseUIForms(ProConst.UIForm.PlayReturn_FROMS);

        // First, as the flights that are still unused are known only to the play screen's proxy.
        global::Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_QuiteLevel);
        Forms.CloseUIForms(ProConst.UIForm.PLAYLEVEL_FROMS);
    }

    protected override void Run(INotification notification)
    {
        if (notification.Type != COMMAND_DestroyCamera && LevelProxies.Find<PlayLevelDataProxy>()?.PlayLevel_Data is { } play)
        {
            for (int slot = 0; slot < PlayLevelData.Slots; slot++)
                play.selectOwnedInfo.FlightOf(slot).Alive()?.Destroy();
        }

        if (notification.Type == COMMAND_DestroyObject)
            return;

        World.Current.Find(PlayLevelCommand.StageName)?.Destroy();
        if (notification.Type == COMMAND_DestroyCamera)
            return;

        WakeFormsBeneath(onEdge: false);
    }
}
