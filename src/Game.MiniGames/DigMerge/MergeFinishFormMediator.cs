/*
 * Links the older result form to its game: while registered, it lets the form's button restart the
 * board and fills the form from a finished run's record.
 */
using QVFW;

namespace MiniGames.Merge;

public abstract class MergeFinishFormMediator(MergeFinishForm form, MergeGame game) : BaseMediator(form.GetType().Name + "Mediator", form)
{
    public override string[] ListNotificationInterests() => [MergeNotify.COMMAND_ShowFinishUI];

    public override void OnRegister() => form.RestartAction = () => game.Board.RestartLevel();

    public override void OnRemove() => form.RestartAction = null;

    public override void HandleNotification(INotification notification)
    {
        // The board's GameOver sends this message without a record, which leaves the form as it
        // is.
        if (notification.Body is MergeData record)
            form.ShowView(record);
    }
}
