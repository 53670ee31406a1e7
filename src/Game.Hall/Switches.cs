/*
 * Holds constants in three blocks: numbers, switches that are true and switches that are false. As
 * they are const, the compiler writes the value itself into the code that uses it, so another
 * assembly keeps the old value until it is built again.
 */
namespace Definition;

/// <summary>
/// Fixed settings: which version of the hall's rules is in use, and which developers' aids are on. No code asks for them, so changing one
/// has no effect.
/// </summary>
public static class Switches
{
    /// <summary>
    /// Plain numbers that nothing here ties to each other: each can change without the other two.
    /// </summary>
    public const int __DEBUG_Story_version = 6;
    public const int __DEBUG_Yard_version = 5;
    public const int __DEBUG_Yard_Pop_version = 2;

    /// <summary>
    /// The switches that are true. Where a name contains a negation, the value has to be read with
    /// it: __DEBUG_NO_COLLECTION is true here, while __DEBUG_NO_FRIEND is false below.
    /// </summary>
    public const bool __DEBUG_Yard_Hungup_Black = true;
    public const bool __DEBUG_Yard_OnlyOneCat = true;
    public const bool __DEBUG_IDCARD_CERTIFICATION = true;
    public const bool __DEBUG_Ouput_Log_error = true;
    public const bool __DEBUG_Ouput_Log_infomation = true;
    public const bool __DEBUG_Ouput_Log_warning = true;
    public const bool __DEBUG_Fixed_Failure_Times = true;
    public const bool __DEBUG_Shelter_UI_Timer_Pause = true;
    public const bool __DEBUG_DisableGuide = true;
    public const bool __DEBUG_NO_MASTERCHALLENGE = true;
    public const bool __DEBUG_NO_COLLECTION = true;
    public const bool __DEBUG_DAYGIFT_ADD_AD = true;
    public const bool __DEBUG_NO_APP_RATE = true;
    public const bool __DEBUG_3DCAT_CLOTH = true;
    public const bool __DEBUG_UnlockShopLevel = true;

    /// <summary>
    /// The switches that are false. A branch that tests one directly is unreachable for the
    /// compiler, which still checks its syntax and types.
    /// </summary>
    public const bool __DEBUG_USE_INI = false;
    public const bool __DEBUG_Yard_PopAll = false;
    public const bool __DEBUG_Yard_Collections = false;
    public const bool __DEBUG_WWW_DOWNLOAD_USE_ANDROID = false;
    public const bool __DEBUG_CAT_SELECTION_SHOW_ID = false;
    public const bool __DEBUG_DUIDE_SHOW_STEP_NUMBER = false;
    public const bool __DEBUG_SETTING_COORDINATE_LABEL = false;
    public const bool __DEBUG_Yard_Setting_Toys = false;
    public const bool __DEBUG_Yard_CatFood = false;
    public const bool __DEBUG_Yard_CatSnacks = false;
    public const bool __DEBUG_Yard_Cat = false;
    public const bool __DEBUG_Yard_CatDiary = false;
    public const bool __DEBUG_Yard_Owned_Plantbox = false;
    public const bool __DEBUG_Server_ModifyLocal = false;
    public const bool __DEBUG_NO_FRIEND = false;
    public const bool __DEBUG_NO_HELP_BUTTON = false;
    public const bool __DEBUG_CAT_INTERACT_DIALOG = false;
    public const bool __DEBUG_TV = false;
    public const bool __DEBUG_DIALOG = false;
    public const bool __DEBUG_CERTIFICATION_TIME_TIMES = false;
    /// <summary>
    /// Not derived from __DEBUG_IDCARD_CERTIFICATION, which is true above. Names that begin alike
    /// are still separate constants, here and in the rest of the class.
    /// </summary>
    public const bool __DEBUG_IDCARD_CERTIFICATION_DEBUG = false;
    public const bool __DEBUG_Match_Local = false;
    public const bool __DEBUG_Match_Local_FixTime = false;
    public const bool __DEBUG_DISABLE_IOS = false;
    public const bool __DEBUG_DISABLE_IOS_AD = false;
    public const bool __DEBUG_DISABLE_IOS_RMBSHOP = false;
    public const bool __DEBUG_USE_SERVICE_CUSTOMIZE = false;
    public const bool __DEBUG_CAT_SPEAK = false;
    public const bool __DEBUG_USE_LOCAL_AD = false;
    public const bool __DEBUG_PAY = false;
    public const bool __DEBUG_SCROLL_PICTURE_LOADMODE = false;
    public const bool __DEBUG_SHIELD_3DCAT = false;
    public const bool __DEBUG_3DCAT_HIDEPOP = false;
    public const bool __DEBUG_LOG_DRAG_TOY = false;
    public const bool __DEBUG_HANGUP = false;
    public const bool __DEBUG_UseLocalTime = false;
}
