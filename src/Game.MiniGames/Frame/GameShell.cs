using Engine;
using Gloabal;
using QVFW;

namespace MiniGames;

/// <summary>The entry component of a game. It keeps the game's commands and proxies registered for as long as the game is open.</summary>
public abstract class GameShell : Component
{
    private readonly List<string> commands = [];
    private readonly List<string> proxies = [];

    private static Facade Messages => Facade.GetInstance();

    /// <summary>Registers "StartGame", "EndGame" and the result command with <see cref="Command{T}"/>.</summary>
    protected abstract void RegisterCommand();

    /// <summary>Registers the play record's proxy and the archive's with <see cref="Proxy"/>.</summary>
    protected abstract void RegisterProxy();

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

    protected void Proxy(IProxy proxy)
    {
        Messages.RegisterProxy(proxy);
        proxies.Add(proxy.ProxyName);
    }

    protected sealed override void Created()
    {
        Trace(nameof(RegisterCommand));
        SharedCommand<StartupCommand>(ProConst.Notify.COMMAND_StartupGame);
        SharedCommand<SwitchSceneCommand>(ProConst.Notify.COMMAND_SwitchScene);
        RegisterCommand();
        Trace(nameof(RegisterProxy));
        RegisterProxy();
    }

    protected sealed override void Started()
    {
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
