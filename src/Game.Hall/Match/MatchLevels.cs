using ClientDefine;
using static ClientDefine.Store;
using static Review.MatchRoom;

namespace Review;

/// <summary>The five levels of a round. Each opens when the player has a score in the one before.</summary>
internal static class MatchLevels
{
    private const int Locked = 0;

    private static List<MatchLevelInfo> Levels => Record.levelScores;

    /// <summary>Updates the levels with the scores and places that the server has sent.</summary>
    public static void CheckLevelScores(UserMatchLevelInfo? own)
    {
        if (own == null)
            Levels[0].id = Locked;

        for (int i = 0; i < Levels.Count; i++)
        {
            if (own?.gameInfoList[i] is { cat.Length: > 0 } played)
            {
                Levels[i].id = i + 1;
                Levels[i].highestScore = played.score;
            }
        }

        OpenInOrder();
        for (int i = 0; i < Levels.Count; i++)
            Levels[i].rankPosition = OwnPlaceIn(MatchDialog.RankLevel(i + 1));

        Save();
    }

    /// <summary>Opens the first level while a round is running, and closes it between rounds.</summary>
    public static void Follow(MatchStatus status)
    {
        bool isOpen = Levels[0].id != Locked;
        if (status == MatchStatus.Matching && !isOpen)
            Levels[0] = new MatchLevelInfo { id = 1 };
        else if (status == MatchStatus.FreeTime && isOpen)
            Levels[0] = new MatchLevelInfo();
        else
            return;

        OpenInOrder();
        Save();
    }

    public static void ClearCurrentScoreData()
    {
        for (int i = 0; i < Levels.Count; i++)
            Levels[i] = new MatchLevelInfo();

        Save();
    }

    private static void OpenInOrder()
    {
        for (int next = 1; next < Levels.Count; next++)
        {
            if (Levels[next - 1] is not { id: not Locked, highestScore: > 0 })
                Levels[next] = new MatchLevelInfo();
            else if (Levels[next].id == Locked)
                Levels[next] = new MatchLevelInfo { id = next + 1 };
        }
    }
}
