namespace QVFW;

/// <summary>A mediator of one kind of view, whose commands live as long as it does.</summary>
public class BaseViewMediator<T> : BaseMediator where T : class
{
    public BaseViewMediator() => RegisterCommond();

    /// <summary>There from the registration on.</summary>
    public T view
    {
        get => (ViewComponent as T)!;
        set => ViewComponent = value;
    }

    private void RegisterCommond()
    {
        foreach (var (commandName, type) in ListCommand())
            Facade.RegisterCommand(commandName, type, this);
    }
}
