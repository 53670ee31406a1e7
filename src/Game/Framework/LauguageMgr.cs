using Engine;

namespace QVFW;

/// <summary>The texts of the current scene by id, in the language of this edition.</summary>
public class LauguageMgr
{
    private static readonly PerWorld<LauguageMgr> known = new(() => new LauguageMgr());
    private Dictionary<string, string> texts = [];

    public static LauguageMgr GetInstance() => known.Value;

    public void InitLauguageMgr(string gameScene)
    {
        string folder = gameScene + SysDefine.SYS_PATH_SPLIT + SysDefine.SYS_PATH_CONFIG;
        string[] names = [SysDefine.SYS_PATH_LAUGUAGE_JSON_CONFIG, SysDefine.SYS_NAME_LAUGUAGE_JSON_CONFIG];
        var config = new ConfigManagerByJson();

        // A scene needs no texts of its own. Only a file that is there is loaded, as a missing one gets a warning.
        config.Load(names.Select(name => folder + name + SysConfig.SysLanguage)
            .FirstOrDefault(path => World.Current.Content.Find(path, ContentKind.Text) != null));
        texts = config.AppSetting;
    }

    public void UnInitLauguageMgr() => texts = [];

    public string? GetText(string? textID)
    {
        if (string.IsNullOrEmpty(textID))
            return null;

        if (texts.GetValueOrDefault(textID) is { Length: > 0 } text)
            return text;

        Engine.Log.Info(GetType() + "/ShowText()/ Query is Null!  Parameter lauguageID: " + textID);
        return null;
    }
}
