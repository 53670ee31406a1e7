/// <summary>Runs its sub-commands in order, each of them once in the life of the object.</summary>
public class MacroCommand : Notifier, ICommand
{
    private readonly Queue<Func<ICommand>> subcommands = new();

    public MacroCommand() => InitializeMacroCommand();

    protected virtual void InitializeMacroCommand()
    {
    }

    protected void AddSubCommand(Func<ICommand> factory) => subcommands.Enqueue(factory);

    public virtual void Execute(INotification notification)
    {
        while (subcommands.TryPeek(out var factory))
        {
            factory().Execute(notification);
            subcommands.Dequeue();
        }
    }
}
