using Engine;

namespace QVFW;

public interface IConfigManager
{
    Dictionary<string, string> AppSetting { get; }

    int GetAppSettingMaxNumber();

    bool Load(string? jsonPath);
}

[Serializable]
public class KeyValuesInfo
{
    public List<KeyValuesNode> ConfigInfo = [];
}

[Serializable]
public class KeyValuesNode
{
    public string Key = "";
    public string Value = "";
}

/// <summary>
/// Reads small settings: lists of keys and values. All managers share the table of the newest one, so take it right after loading.
/// </summary>
public class ConfigManagerByJson : IConfigManager
{
    private static readonly PerWorld<Dictionary<string, string>> shared = new(() => []);

    public ConfigManagerByJson() => shared.Value = [];

    public Dictionary<string, string> AppSetting => shared.Value;

    public int GetAppSettingMaxNumber() => AppSetting.Count;

    /// <summary>False when there is no such file. A second one adds to the table; no key may come twice.</summary>
    public bool Load(string? jsonPath)
    {
        if (string.IsNullOrEmpty(jsonPath))
            return false;

        if (World.Current.Content.ReadText(jsonPath) is not { } text)
        {
            Engine.Log.Warn(GetType() + " / InitAndAnalysisJson() / Json Analysis Exception !Parameter jsonPath = " + jsonPath);
            return false;
        }

        foreach (var node in Read(jsonPath, text).ConfigInfo)
            AppSetting.Add(node.Key, node.Value);

        return true;
    }

    private static KeyValuesInfo Read(string path, string text)
    {
        try
        {
            return RecordJson.Read<KeyValuesInfo>(text);
        }
        catch (JsonTextException fault)
        {
            throw fault.In(path + ".json");
        }
    }
}
