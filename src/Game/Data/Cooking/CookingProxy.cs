using KVX.Rule;
using QVFW;

namespace CookingScene;

/// <summary>The run in a kitchen that is cooked now, so that the cafe knows how it ended.</summary>
public class CookingProxy : FileDataProxy<CookingData>
{
    public const string FILE_PATH = "data/cooking.json";

    public CookingProxy() : base(FILE_PATH) => PlayerChange.Follow(Load);

    /// <summary>Marks the run as dealt with. Its other values stay until the next run overwrites them.</summary>
    public void Clear()
    {
        data.cookTimestamp = "";
        data.win = false;
        data.gameState = GameState.None;
        Save();
    }
}
