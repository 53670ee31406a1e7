namespace Davo3VScene;

/// <summary>The name and portrait of another player, as the server sends them.</summary>
[Serializable]
public class PlayerData
{
    public string uid = "";
    public string names = "";
    public string headid = "";
}

/// <summary>The ids of the players, joined by vertical bars.</summary>
[PublicAPI]
[Serializable]
public class PlayerRequest
{
    public string uid = "";
}

[PublicAPI]
[Serializable]
public class PLayerResponse
{
    public List<PlayerData> STE = [];
}
