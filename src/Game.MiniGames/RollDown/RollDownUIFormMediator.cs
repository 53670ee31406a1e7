/*
 * Stands between the form and the game: notifications go to the form, and the form's pause button
 * holds the game while the player is asked about leaving.
 */
using MiniGames;
using QVFW;

namespace RollDownScene;

/// <summary>Connects the form of the roll-down with the running level.</summary>
public sealed class RollDownUIFormMediator(RollDownUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = nameof(RollDownUIFormMediator);

    private static Main Root => Main.Instance;

    public override string[] ListNotificationInterests() => [ProConst.Notify.COMMAND_ShowMainUI];

    public override void HandleNotification(INotification notification)
    {
        // The type decides what the body holds, so each cast is valid only in its own branch.
        if (notification.Type == ProConst.NotifyType.COMMAND_UpdateLevelMap)
            form.UpDateMapLevel((string)notification.Body!);
        else
            form.ShowView((RollDownData)notification.Body!);
    }

    public override void OnRegister() => form.PauseAction = PauseActionHandle;

    public override void OnRemove() => form.PauseAction = null;

    private static void PauseActionHandle()
    {
        Root.IsHeld = true;
        // Releases the hold; a run that has ended meanwhile stays paused.
        GameForm.AskToLeave(() => Root.IsHeld = false);
    }
}
