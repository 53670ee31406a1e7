using Engine;
using Gloabal;
using QVFW;

namespace MiniGames;

/// <summary>The entry component of a game. It keeps the game's commands and proxies registered for as long as the game is open.</summary>
/// <typeparam name="TStart">The command "StartGame".</typeparam>
/// <typeparam name="TEnd">The command "EndGame".</typeparam>
/// <typeparam name="TResult">The command that ends a run.</typeparam>
/// <param name="result">The name of that command.</param>
/// <param name="newProxies">Makes the proxies of the play record and the archive.</param>
public abstract class GameShell<TStart, TEnd, TResult>(string result, Func<IProxy[]> newProxies) : Component
    where TStart : ICommand, new() where TEnd : ICommand, new() where TResult : ICommand, new()
{
    private readonly List<string> commands = [];
    private readonly List<string> proxies = [];
    private bool isComplete;

    private static Facade Messages => Facade.GetInstance();

    /// <summary>A game that has further commands adds them here.</summary>
    protected virtual void RegisterCommand()
    {
        Command<TStart>(ProConst.Notify.COMMAND_StartGame);
        Command<TEnd>(ProConst.Notify.COMMAND_EndGame);
        Command<TResult>(result);
    }

    protected void Command<T>(string name) where T : ICommand, new()
    {
        Messages.RegisterCommand<T>(name);
        commands.Add(name);
    }

    /// <summary>For a command that the hub may have registered too, and then still needs after the game.</summary>
    protected void SharedCommand<T>(string name) where T : ICommand, new()
    {
        if (!Messages.HasCommand(name))
            Command<T>(name);
    }

    private void RegisterProxy()
    {
        foreach (var proxy in newProxies())
        {
            Messages.RegisterProxy(proxy);
            proxies.Add(proxy.ProxyName);
        }
    }

    protected sealed override void Created()
    {
        Trace(nameof(RegisterCommand));
        SharedCommand<StartupCommand>(ProConst.Notify.COMMAND_StartupGame);
        SharedCommand<SwitchSceneCommand>(ProConst.Notify.COMMAND_SwitchScene);
        RegisterCommand();
        Trace(nameof(RegisterProxy));
        RegisterProxy();
        isComplete = true;
    }

    protected sealed override void Started()
    {
        // Half of a game can't be played, as when its save can't be read.
        if (!isComplete)
        {
            Messages.SendCommand(ProConst.Notify.COMMAND_EndGame);
            return;
        }

        Messages.SendCommand(ProConst.Notify.COMMAND_StartupGame);
        Messages.SendCommand(ProConst.Notify.COMMAND_StartGame);
    }

    protected sealed override void Destroyed()
    {
        Trace("UnRegisterCommand");
        commands.ForEach(Messages.RemoveCommand);
        Trace("UnRegisterProxy");
        proxies.ForEach(name => Messages.RemoveProxy(name));
    }

    private void Trace(string step) => QVFW.Log.ShowDebugLog(step, DebugLevel.Info, GetType());
}
