using Engine;
using Gloabal;

namespace KVX.Rule;

public static class Help
{
    /// <summary>Makes a button open the help text of a place.</summary>
    public static void Add(SceneObject? button, HelpPlace place) => SelfFunction.AddClickListener(
        button?.Get<Button>(), () => ProxyCollection.GetFacade().SendDisposableCommand<ShowHelpCommand>((HelpType)place));
}
