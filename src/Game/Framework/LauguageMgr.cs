using Engine;

namespace QVFW;

/// <summary>The texts of the current scene by id, in the language of this edition.</summary>
public class LauguageMgr
{
    private static readonly PerWorld<LauguageMgr> Known = new(() => new LauguageMgr());
    private Dictionary<string, string> texts = [];

    public static LauguageMgr GetInstance() => Known.Value;

    public void InitLauguageMgr(string gameScene)
    {
        string folder = gameScene + SysDefine.SYS_PATH_SPLIT + SysDefine.SYS_PATH_CONFIG;
        var config = new ConfigManagerByJson();
        if (!config.Load(folder + SysDefine.SYS_PATH_LAUGUAGE_JSON_CONFIG + SysConfig.SysLanguage))
        {
            config.Load(folder + SysDefine.SYS_NAME_LAUGUAGE_JSON_CONFIG + SysConfig.SysLanguage);
        }
        texts = config.AppSetting;
    }

    public void UnInitLauguageMgr() => texts = [];

    public string? GetText(string? textID)
    {
        if (string.IsNullOrEmpty(textID))
        {
            return null;
        }
        if (texts.GetValueOrDefault(textID) is { Length: > 0 } text)
        {
            return text;
        }
        Engine.Log.Info(GetType() + "/ShowText()/ Query is Null!  Parameter lauguageID: " + textID);
        return null;
    }
}
