using ClientDefine;
using KVX;

namespace Gallery;

/// <summary>A player who has got far in the hall. Samples and tests of its popups begin with this player, and add what they show.</summary>
public static class HallPlayer
{
    /// <summary>The manager that opens popups. To be used last, when the player's data are complete.</summary>
    public static DialogManager Popups
    {
        get
        {
            Samples.EndPreparing();
            return DialogManager.Instance;
        }
    }

    /// <summary>Opens a popup that needs no data, by the name of its entry point.</summary>
    public static object Open(string entry) => NamedMethod.Of(typeof(DialogManager), entry).Single().Call(Popups)!;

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

    /// <summary>Brings the player to a day, with the shop and the drinks of that time.</summary>
    public static void Reach(int day)
    {
        var tables = ResourceManager.Instance;
        var player = tables.PlayerData!;
        player.day_progress = day;
        player.day_progress_display = day;
        player.shopLevel = tables.ZodiziShopEditData!.datas.Last(row => row.unlockDay <= day).level;
        player.bag.ownedZodizi = [.. tables.ZodiziMenuEditData!.datas.Where(drink => drink.unlockLevel <= player.shopLevel)
            .Select(drink => new Store.ZodiziOwnedInfo { id = drink.id, count = 1, isNew = false, isNeverUsed = false })];
    }
}
