using KVX.Define;
using QVFW;

namespace Gloabal;

[PublicAPI]
public class SnacksRuleSourceDataProxy() : RecordTableProxy<SnacksRuleSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\SnacksRuleSource";
}

[PublicAPI]
public class AutoSnackRuleProxy() : RowTableProxy<AutoSnackRuleData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\AutoSnackRule";
}

[PublicAPI]
[Serializable]
public class SnacksRuleSourceData
{
    public List<SnacksRuleSourceInfo> datas = [];
}

/// <summary>Snacks that go well together. Nothing reads this table.</summary>
[PublicAPI]
[Serializable]
public class SnacksRuleSourceInfo : Property<string>
{
    public string name = "";
    public string snacksId = "";
    public int star;
    public int expAdd;
}

/// <summary>Nothing reads this table.</summary>
[PublicAPI]
[Serializable]
public class AutoSnackRuleData : Property<string>;

/// <summary>The table of the challenge levels.</summary>
[PublicAPI]
public class ChallengeLevelSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<ChallengeLevelSourceData>(proxyName, data, PATH)
{
    public new const string NAME = "ChallengeLevelSourceDataProxy";
    public const string PATH = @"ChallengeScene\Config\EliteLevel";

    private readonly RowIndex<(int, int), ChallengeLevelSourceInfo> byLevel = new(row => (row.ShopLevel, row.smallLevel));

    public ChallengeLevelSourceDataProxy() : this(null, null)
    {
    }

    public ChallengeLevelSourceData? ChallengeLevelSource_Data => Record;

    public ChallengeLevelSourceInfo? GetSmallLevelSource(int shopLv, int smallLv) =>
        byLevel.Find(ChallengeLevelSource_Data?.datas, (shopLv, smallLv));

    public List<ChallengeLevelSourceInfo> GeChallengeLevelSourceListByShopLevel(int shopLv) =>
        [.. (ChallengeLevelSource_Data?.datas ?? []).Where(row => row.ShopLevel == shopLv).OrderBy(row => row.smallLevel)];

    public int GetTotalSmallLevel(int shopLv) => ChallengeLevelSource_Data?.datas.Count(row => row.ShopLevel == shopLv) ?? 0;
}

[PublicAPI]
[Serializable]
public class ChallengeLevelSourceData
{
    public List<ChallengeLevelSourceInfo> datas = [];
}

/// <summary>A challenge level. What it shares with <see cref="LevelSourceInfo"/> is written as there.</summary>
[PublicAPI]
[Serializable]
public class ChallengeLevelSourceInfo
{
    public string id = "";
    public int ShopLevel; // the shop level that has it
    public int smallLevel; // its number among those of this shop level
    public int Level; // the number of its board
    public string Label1 = "";
    public string Label2 = "";
    public string Label3 = "";
    public string label1Score = "";
    public string label2Score = "";
    public string label3Score = "";
    public string starScore = "";
    public int step;
    public int userPower;
    public string gameVisitor = "";
    public string rewards = "";
}

/// <summary>The table of the grades in competitions.</summary>
[PublicAPI]
public class CompetitionLevelScoreSourceDataProxy(string? proxyName, object? data)
    : SceneTableProxy<CompetitionLevelScoreSourceData>(proxyName, data, @"CompetitionScene\Config\arenascore")
{
    public new const string NAME = "CompetitionLevelScoreSourceDataProxy";

    public CompetitionLevelScoreSourceData? CompetitionLevelScoreSource_Data => Record;

    /// <summary>The first grade that a score doesn't exceed. All competitions from the second on share their grades.</summary>
    public CompetitionLevelScoreSourceInfo? GetScoreLevelInfo(int score, int competition) =>
        CompetitionLevelScoreSource_Data?.datas.Find(row => Cell.Number(row.arenaType) == Math.Min(competition, 2) && row.score >= score);
}

[PublicAPI]
[Serializable]
public class CompetitionLevelScoreSourceData : BaseData
{
    public List<CompetitionLevelScoreSourceInfo> datas = [];
}

/// <summary>A grade that competitors reach by their score.</summary>
[PublicAPI]
[Serializable]
public class CompetitionLevelScoreSourceInfo
{
    public string id = "";
    public string level = "";
    public string arenaType = ""; // 1 for the first competition, 2 for all others
    public int score; // the highest of the grade
}

[PublicAPI]
public class LuckyBoxGoodsSourceDataProxy() : RowTableProxy<LuckyBoxGoodsSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\LuckyBoxGoodsSource";
}

[PublicAPI]
public class TreviFountainRobotSourceDataProxy() : RowTableProxy<TreviFountainRobotSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TreviFountainRobotData";

    public TreviFountainRobotSourceInfo? GetRobotInfo() => Cell.Draw(datas, row => row.robotPower);

    public TreviFountainRobotSourceInfo? GetMyInfo() => Cell.Draw(datas, row => row.power);
}

/// <summary>Nothing in the game draws from this table.</summary>
[PublicAPI]
[Serializable]
public class TreviFountainRobotSourceInfo : Property<string>
{
    public int repeatCount;
    public int robotPower; // weight for the rivals
    public int power; // weight for the player
}

[PublicAPI]
public class PlantSourceDataProxy() : RecordTableProxy<PlantSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\PlantSource";
}

[PublicAPI]
[Serializable]
public class PlantSourceData
{
    public List<PlantSourceInfo> datas = [];
}

/// <summary>A crop. Nothing reads this table: the flower box grows cooking materials.</summary>
[PublicAPI]
[Serializable]
public class PlantSourceInfo
{
    public string id = "";
    public string name = "";
    public string description = "";
    public int output;
    public int time;
}

[PublicAPI]
public class TakeoutActivityGiftSourceDataProxy() : RowTableProxy<TakeoutActivityGiftSourceData>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\TakeoutActivityGiftSource";
}

[PublicAPI]
public class ActivitystoreSourceDataProxy() : RowTableProxy<ActivitystoreSourceInfo>(FILE_PATH)
{
    public const string FILE_PATH = @"Davo3V\Config\Activitystore";
}

/// <summary>Nothing reads this table: the server sends the gifts.</summary>
[PublicAPI]
[Serializable]
public class TakeoutActivityGiftSourceData : Property<string>
{
    public int needCount;
    public string reward = "";
    public int limitCount = 1;
}

/// <summary>Nothing reads this table.</summary>
[PublicAPI]
[Serializable]
public class ActivitystoreSourceInfo : Property<string>
{
    public string reward = "";
    public int time;
    public string Consumable = ""; // money,amount
    public int quantity;
}
