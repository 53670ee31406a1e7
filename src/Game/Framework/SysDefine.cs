/*
 * Keeps names, path pieces and mask colours as compile-time constants, with no state or logic;
 * SysConfig joins two of them to find its switches.
 */
namespace QVFW;

/// <summary>Names and colours that the framework looks for.</summary>
public static class SysDefine
{
    public const string SYS_CONFIG = "SysConfig";
    public const string LOG_CONFIG = "LogConfig";
    /// <summary>
    /// Ends with its separator because SysConfig appends the file name directly, which gives
    /// Config\SysConfig.
    /// </summary>
    public const string SYS_PATH_CONFIG = "Config\\";
    public const string SYS_PATH_SPLIT = "\\";
    public const string SYS_PATH_CANVAS = "QVFWCanvas";
    public const string SYS_PATH_PREFAB_CONFIG_INFO = "PrefabConfigInfo";
    public const string SYS_PATH_LAUGUAGE_JSON_CONFIG = "LauguageJSONConfig_";
    public const string SYS_PATH_AUDIO_CONFIG_INFO = "AudioConfigInfo";
    public const string SYS_PATH_DIALOG = "Dialog/";
    public const string SYS_NAME_LAUGUAGE_JSON_CONFIG = "Lauguage_";
    public const string SYS_TAG_CANVAS = "_TagCanvas";

    public const string SYS_NORMAL_NODE = "Normal";
    public const string SYS_FIXED_NODE = "Fixed";
    public const string SYS_POPUP_NODE = "PopUp";
    public const string SYS_TIP_NODE = "Tip";
    public const string SYS_MIDDLE_NODE = "Middle";
    public const string SYS_SCRIPTMANAGER_NODE = "_ScriptMgr";

    // Grey and opacity of the mask behind a form, from clear to nearly solid.
    public const float SYS_UIMASK_LUCENCY_COLOR_RGB = 1;
    /// <summary>
    /// Opacity 0 leaves the mask invisible, whatever its grey.
    /// </summary>
    public const float SYS_UIMASK_LUCENCY_COLOR_RGB_A = 0;
    /// <summary>
    /// The f makes this a float division, about 0.86; with whole numbers 220 / 255 would be 0.
    /// </summary>
    public const float SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB = 220 / 255f;
    public const float SYS_UIMASK_TRANS_LUCENCY_COLOR_RGB_A = 50 / 255f;
    public const float SYS_UIMASK_IMPENETRABLE_COLOR_RGB = 50 / 255f;
    /// <summary>
    /// About 0.9, so a little of what lies behind still shows.
    /// </summary>
    public const float SYS_UIMASK_IMPENETRABLE_COLOR_RGB_A = 230 / 255f;
}
