using KVX.Rule;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>The save with the player's grade and place. The hub asks for it by its type, the season's scene by its name.</summary>
public sealed class ShopCompetitionArchiveProxy : BaseDataProxy
{
    public new const string NAME = nameof(ShopCompetitionArchiveProxy);
    public const string PATH = "GameData//ShopCompetition//Level.json";

    private const int LastDayOfSeason = 6;

    public ShopCompetitionArchiveProxy() => PlayerChange.Follow(Init);

    public ShopCompetitionArchiveProxy(string name, ShopCompetitionArchive data) : base(name, data) => Init();

    public ShopCompetitionArchive? ShopCompetition_Archive => Data as ShopCompetitionArchive;

    public void Save() => SerializeData(false);

    /// <summary>Whether a new season has begun since the awards were last dealt with.</summary>
    [PublicAPI]
    public bool HasRedPoint() => ShopCompetition_Archive is { gametime: > 0 and var begun }
        && Math.Abs(Time.current - begun) / Time.TIME_ONE_DAY_HOURS > LastDayOfSeason;

    private void Init()
    {
        SetSerializePath(PATH);
        SetDeserializePath(PATH);
        DeserializeData<ShopCompetitionArchive>(false);
    }
}
