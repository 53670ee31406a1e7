using QVFW;

namespace Davo3VScene;

/// <summary>The rewards that mini-games have paid.</summary>
[Serializable]
public class OwnedGameData : BaseData
{
    public List<OwnedGameRewardItemData> gameList = [];
    public List<int> isNewList = []; // shop levels whose new games nobody has started
}

public class OwnedGameDataProxy() : OwnedDataProxy<OwnedGameData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedGameReward.json";

    public void UpdateOwnedGameData(OwnedGameData games) => Replace(games);
}
