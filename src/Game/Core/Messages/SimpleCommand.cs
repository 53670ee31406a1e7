/// <summary>
/// Does nothing when executed, so a derived command must override Execute.
/// </summary>
public class SimpleCommand : Notifier, ICommand
{
    public virtual void Execute(INotification notification)
    {
    }
}
