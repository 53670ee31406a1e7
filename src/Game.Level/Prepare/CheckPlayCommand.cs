using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Starts the prepared level, or passes it quickly, when the player has the power for it. Nothing is charged here.</summary>
public sealed class CheckPlayCommand : LevelCommand
{
    /// <summary>The body that starts a level with a bomb on the board.</summary>
    public const string StartBonus = "33";

    /// <summary>Plays the prepared level once more; the play card brings its bonus.</summary>
    public static void Retry() => Facade.GetInstance().SendCommand(COMMAND_CheckPlay, LevelProxies.HasPlayCard ? StartBonus : null);

    public static bool HasPowerOrOffersIt()
    {
        if (LevelProxies.Player.power >= LevelProxies.Prepared.power)
            return true;

        BuyPowerCommand.Open();
        ShowTip("体力不足");
        return false;
    }

    protected override void Run(INotification notification)
    {
        if (!HasPowerOrOffersIt())
            return;

        if (notification.Type == COMMAND_QuickFinishLevel)
        {
            SendCommand(COMMAND_FinishLevel, null, COMMAND_QuickFinishLevel);
        }
        else if (string.IsNullOrEmpty(notification.Type))
        {
            if (LevelProxies.Prepared.closeForm)
                Forms.CloseUIForms(ProConst.UIForm.PREPARELEVEL_FROMS);

            SendCommand(COMMAND_PlayLevel, notification.Body, COMMAND_InitPlayLevel);
        }
    }
}
