using KVX.Rule;

namespace ShopCompetitionScene;

public sealed partial class ShopCompetitionArchiveProxy
{
    private const int LastDayOfSeason = 6;

    /// <summary>Whether a new season has begun since the awards were last dealt with.</summary>
    [PublicAPI]
    public bool HasRedPoint() => ShopCompetition_Archive is { gametime: > 0 and var begun }
        && Math.Abs(Time.current - begun) / Time.TIME_ONE_DAY_HOURS > LastDayOfSeason;
}
