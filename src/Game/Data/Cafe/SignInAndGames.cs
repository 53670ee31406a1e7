using QVFW;

namespace Davo3VScene;

/// <summary>The calendar of 30 rewards. A status is 0 locked, 1 waiting, 2 taken.</summary>
[Serializable]
public class OwnedSignInData : BaseData
{
    public List<int> statusList = [.. new int[30]];
    public List<int> specialStatusList = [.. new int[4]];
    public int loginDay; // days that count
    public string loginTimestamp = "";
}

public class OwnedSignInDataProxy() : OwnedDataProxy<OwnedSignInData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedSignIn.json";

    /// <summary>The days with a special reward, and how many rewards must have been taken for it.</summary>
    public int[] dayArray { get; } = [1, 2, 7, 15];

    [PublicAPI]
    public void UpdateOwnedSignInData(OwnedSignInData signIn) => Replace(signIn);
}

/// <summary>The rewards that mini-games have paid.</summary>
[Serializable]
public class OwnedGameData : BaseData
{
    public List<OwnedGameRewardItemData> gameList = [];
    public List<int> isNewList = []; // shop levels whose new games nobody has looked at
}

[Serializable]
public class OwnedGameRewardItemData : KVX.Define.Property<string>
{
    public string gameId = "";
    public int level;
    public string rewards = "";
}

public class OwnedGameDataProxy() : OwnedDataProxy<OwnedGameData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedGameReward.json";

    public void UpdateOwnedGameData(OwnedGameData games) => Replace(games);
}
