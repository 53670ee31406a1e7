namespace Davo3VScene;

/// <summary>Base of the small tools that run a part of the hub's interface.</summary>
public abstract class BaseYardTool(MainView view) : Notifier
{
    protected MainView view { get; } = view;
}
