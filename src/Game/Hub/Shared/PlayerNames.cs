namespace Davo3VScene;

/// <summary>The name and portrait of another player, as the server sends them.</summary>
[Serializable]
public class PlayerData
{
    public string uid = "";
    public string names = "";
    public string headid = "";
}

[Serializable]
public class PLayerResponse
{
    public List<PlayerData> STE = [];
}
