using ClientDefine;
using KVX;

namespace Gallery;

/// <summary>Somebody who is well on their way in the hall. Samples and tests of its popups begin with them and add what they show.</summary>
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
        (player.day_progress, player.day_progress_display, player.shopLevel) = (40, 40, 8);
        (ResourceManager.Instance.UserData!.showKcAnimator, ResourceManager.Instance.UserData.sex) = (false, 1);
        (player.allIncome, player.allStar, player.power, player.infinatePower) = (12_800, 96, 24, false);
        Samples.EndPreparing();
        return player;
    }
}
