namespace Definition;

/// <summary>The messages that the hall sends on the system broadcast. The hub uses the same numbers.</summary>
public static class BroadcastMessage
{
    public const int MSG_KEY_ACHIEVEMENT_REACH_TIP = 1;
    public const int MSG_KEY_LOADING_SCENE_UI_CLOSE = 2;
    public const int MSG_KEY_UPDATE_COIN = 3;
    public const int MSG_KEY_UPDATE_STAR = 4;
    public const int MSG_KEY_SHOP_UPGRADE = 5;
    public const int MSG_KEY_SHOW_MAINCAMERA = 6;
    public const int MSG_KEY_UI_REDIRECT = 7;
    public const int MSG_KEY_SHOW_REDDOT = 8;
    public const int MSG_KEY_CHECK_REDDOT = 9;
    public const int MSG_KEY_DIALOG_CLOSE = 10;
    public const int MSG_KEY_ShopBuy = 11;
    public const int MSG_KEY_CheckGiftState = 12;
    public const int MSG_KEY_RMB_BuyOver = 13;

    /// <summary>An hour has begun, and perhaps a day. The house sends it again when it has renewed what belongs to the day.</summary>
    public const int MSG_KEY_HOUR_BEGAN = 14;
}
