using KVX;

namespace ZodiziHouseScene;

/// <summary>The address of the hall's main view, and what its popups tell it.</summary>
public abstract class MainViewMediator
{
    public const int MSG_KEY_UPDATE_POWER = 15;
    public const int MSG_KEY_UPDATE_COIN = 16;
    public const int MSG_KEY_UPDATE_STAR = 17;
    public const int MSG_KEY_UPDATE_STAR_Fix = 18;
    public const int MSG_KEY_UPDATE_DIAMOND = 19;
    public const int MSG_KEY_UPDATE_VIP_DAY = 23;
    public const int MSG_KEY_UPDATE_CHAPTER_PROGRESS = 24;
    public const int MSG_KEY_TO_SCENE_ZODIZI_LEVEL = 25;
    public const int MSG_KEY_TO_SCENE_MASTER_LEVEL = 26;
    public const int MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL = 27;
    public const int MSG_KEY_TO_SCENE_TAKEOUT_LEVEL = 28;
    public const int MSG_KEY_TO_SCENE_ADVANCED_LEVEL = 29;
    public const int MSG_KEY_TO_SCENE_MATCH_LEVEL = 30;
    public const int MSG_KEY_SHOW_DIALOG_POWER = 31;
    public const int MSG_KEY_SWITCH_SHOPPER_ASSISTANT = 32;
    public const int MSG_KEY_TASK_REDIRECT = 34;
    public const int MSG_KEY_OPEN_BOX_PRODUCT = 35;

    public static void Send(int what, object? obj = null) => MessageCenter.SendMessage<MainViewMediator>(what, obj);

    /// <summary>Whether the player has the power for a level. If not, the main view is asked to offer more.</summary>
    public static bool CheckPower(int needed)
    {
        if (ResourceManager.Instance.PlayerData!.power >= needed) return true;
        Send(MSG_KEY_SHOW_DIALOG_POWER);
        return false;
    }
}
