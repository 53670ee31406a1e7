using Engine;

namespace Davo3VScene;

/// <summary>
/// The way back to another scene that has sent the player to the hub for one dialog, or from a scene to the dialog that has led there.
/// Whoever goes on from that dialog to anything else has something else in mind, and isn't led back.
/// </summary>
public static class WayBack
{
    private static readonly PerWorld<string> scene = new(() => "");
    private static readonly PerWorld<string> dialog = new(() => "");

    /// <summary>Where the dialog's end leads; "" for nowhere. The scene can still see it when the player arrives.</summary>
    public static string Scene
    {
        get => scene.Value;
        internal set => scene.Value = value;
    }

    /// <summary>Whether the player has just come back to a scene by this way. It ends there.</summary>
    public static bool EndIn(string arrived)
    {
        bool hasLed = Scene == arrived;
        Scene = "";
        return hasLed;
    }

    /// <summary>Leaves the hub for another scene. The dialog opens again when the player comes home.</summary>
    internal static void Leave(string dialogName, string toScene)
    {
        dialog.Value = dialogName;
        KVX.Rule.Yard.GoTo(toScene);
    }

    /// <summary>Ends the way home, and answers which dialog lies at its end; "" for none.</summary>
    internal static string TakeDialog()
    {
        string last = dialog.Value;
        dialog.Value = "";
        return last;
    }
}
