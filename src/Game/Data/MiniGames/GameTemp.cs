using CookingScene;
using QVFW;

namespace Davo3VScene;

/// <summary>The small game that the player went to from the hub.</summary>
[Serializable]
public class GameTempData
{
    /// <summary>When the player left the hub; empty when no return is awaited.</summary>
    public string inputTimestamp = "";

    public string gameId = "";
    public string sceneName = "";
    public GameState gameState;
}

public class GameTempProxy : FileDataProxy<GameTempData>
{
    public GameTempProxy() : base("data/gameTemp.json") => KVX.Rule.PlayerChange.Follow(Load);
}
