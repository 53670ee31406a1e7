using ClientDefine;
using KVX;

namespace Gallery;

/// <summary>
/// Somebody who is well on their way in the hall. Samples and tests of its popups begin with them and add what they show.
/// </summary>
public static class HallPlayer
{
    /// <summary>Ask for it last, to open the popup.</summary>
    public static DialogManager Popups
    {
        get
        {
            Samples.EndPreparing();
            return DialogManager.Instance;
        }
    }

    public static Store.Player Make()
    {
        var login = new LoginTool();
        login.LoadPresetResource();
        login.LoadResource();
        var player = ResourceManager.Instance.PlayerData!;
        player.day_progress = 40;
        player.day_progress_display = 40;
        player.shopLevel = 8;
        ResourceManager.Instance.UserData!.showKcAnimator = false;
        ResourceManager.Instance.UserData.sex = 1;
        player.allIncome = 12_800;
        player.allStar = 96;
        player.power = 24;
        player.infinatePower = false;
        Samples.EndPreparing();
        return player;
    }
}
