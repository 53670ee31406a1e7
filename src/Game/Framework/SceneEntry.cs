/*
 * Registers a scene's commands and then its proxies with the shared Facade when the entry
 * component is created. The UnRegister methods take them out again by name and are left to the
 * caller.
 */
using System.Runtime.CompilerServices;
using Engine;

namespace QVFW;

/// <summary>The entry object of a scene, which brings the scene's commands and proxies.</summary>
public abstract class SceneEntry((string Name, Func<ICommand> Make)[] commands, (string Name, Func<IProxy> Make)[] proxies) : Component
{
    protected static Facade Facade => Facade.GetInstance();

    public void RegisterCommand() => ForAll(commands, command => Facade.RegisterCommand(command.Name, command.Make));

    public void RegisterProxy() => ForAll(proxies, proxy => Facade.RegisterProxy(proxy.Make()));

    public void UnRegisterCommand() => ForAll(commands, command => Facade.RemoveCommand(command.Name));

    /// <summary>
    /// Registering passes only the made proxy, so the name in the table has to match the one that
    /// proxy carries.
    /// </summary>
    public void UnRegisterProxy() => ForAll(proxies, proxy => Facade.RemoveProxy(proxy.Name));

    protected override void Created()
    {
        RegisterCommand();
        RegisterProxy();
    }

    /// <summary>
    /// The compiler fills step with the name of the calling method, such as RegisterProxy, for the
    /// log.
    /// </summary>
    private void ForAll<T>(T[] entries, Action<T> action, [CallerMemberName] string step = "")
    {
        Log.ShowDebugLog(step, DebugLevel.Info, GetType());
        Array.ForEach(entries, action);
    }
}
