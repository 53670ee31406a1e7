using ClientDefine;
using KVX;

namespace Gallery;

/// <summary>Somebody who is well on their way in the hall. Samples and tests of its popups begin with them and add what they show.</summary>
internal static class HallPlayer
{
    /// <summary>The tables and saves are read. In play that happens at the login, not when a popup opens.</summary>
    public static event Action? LoggedIn;

    public static Store.Player Make()
    {
        var login = new LoginTool();
        login.LoadPresetResource();
        login.LoadResource();
        var player = ResourceManager.Instance.PlayerData!;
        (player.day_progress, player.day_progress_display, player.shopLevel) = (40, 40, 8);
        (player.allIncome, player.allStar, player.power, player.infinatePower) = (12_800, 96, 24, false);
        LoggedIn?.Invoke();
        return player;
    }
}
