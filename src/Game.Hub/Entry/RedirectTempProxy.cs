using QVFW;

namespace Davo3VScene;

/// <summary>What another scene wants the hub to open.</summary>
[Serializable]
public class RedirectTempData
{
    public string inputTimestamp = ""; // empty when nobody has asked
    public RedirectType redirectType;
    public string param = ""; // the cat or dish
}

public class RedirectTempProxy : FileDataProxy<RedirectTempData>
{
    public const string FILE_PATH = "data/redirectTemp.json";

    public RedirectTempProxy() : base(FILE_PATH) => KVX.Rule.PlayerChange.Follow(Load);

    public void Clear()
    {
        data = new RedirectTempData();
        Save();
    }
}
