/*
 * Translates notifications into calls on the form, and the form's back button into a held table
 * with a question. The notification's type picks the form method. The form's PauseAction is set
 * only between OnRegister and OnRemove.
 */
using MiniGames;
using QVFW;
using static PinBallScene.ProConst.NotifyType;

namespace PinBallScene;

/// <summary>Connects the form of the pinball duel with the running duel.</summary>
public sealed class PinBallUIFormMediator(PinBallUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = nameof(PinBallUIFormMediator);

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.COMMAND_ShowMainUI];

    public override void OnRegister() => form.PauseAction = PauseActionHandle;

    public override void OnRemove() => form.PauseAction = null;

    public override void HandleNotification(INotification notification)
    {
        // A type not listed falls through to ShowView, which resets both counts to a dash.
        Action show = notification.Type switch
        {
            COMMAND_ShowMatching => form.PlayMatching,
            COMMAND_StopMatching => form.StopMatching,
            COMMAND_PlayRoundAnimation => form.PlayRoundAnimation,
            COMMAND_PlayTurnAnimation => form.PlayTurnAnimation,
            COMMAND_UpdateLeftBall => form.UpdateLeftBall,
            COMMAND_UpdateLevelMap => form.UpDateMapLevel,
            _ => form.ShowView,
        };
        show();
    }

    // Who asks while he pulls doesn't want to shoot.
    private static void PauseActionHandle()
    {
        GameMgr.Instance.player1?.LetGo();
        // Main neither rolls balls nor counts time while this is set; here only the resume
        // callback lifts it.
        Main.Instance.IsHeld = true;
        GameForm.AskToLeave(resume: () => Main.Instance.IsHeld = false);
    }
}
