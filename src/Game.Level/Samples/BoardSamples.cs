using Gloabal;
using LevelScene;
using MatchBoard;

namespace Gallery;

/// <summary>Opens a level's board alone, without map and guest.</summary>
public static class BoardSamples
{
    /// <param name="wanted">Pieces to collect of each of three colours.</param>
    /// <param name="byItself">The automatic player makes the moves.</param>
    /// <param name="moreOfDrink">Pieces for a second trait of the drink.</param>
    public static void Play(
        int level, int mode = 0, int steps = 24, int wanted = 20, bool byItself = false, string gift = "", int moreOfDrink = 0)
    {
        var row = mode == (int)BoardMode.Level ? FindRow(level) : null;
        BoardTrial.Asked.Value = new BoardTrial.Order(mode, byItself, new PlayGameData
        {
            level = level,
            landscape = row == null ? "" : ChapterProgress.LandscapeOf(row.map, row.bigLevel),
            counter = row == null ? "" : ChapterProgress.CounterOf(row.map, row.bigLevel),
            step = steps, visitorId = $"{(level % 20) + 1}", score1 = 20, star1Score = 2000, star2Score = 4000,
            star3Score = 6000,
            requireType1Require1LabelString = "香醇", requireType2Require1LabelString = "松软", requireType3Require1LabelString = "可爱",
            requireType1Require1LabelScore = wanted * BoardTrial.Value, requireType2Require1LabelScore = wanted * BoardTrial.Value,
            requireType3Require1LabelScore = wanted * BoardTrial.Value, extraReq = gift,
            requireType1Require2LabelString = "外观", requireType1Require2LabelScore = moreOfDrink * BoardTrial.Value,
        });
    }

    /// <summary>Null for the boards that aren't on the map.</summary>
    private static LevelSourceInfo? FindRow(int level) =>
        new[] { 1, 2 }.SelectMany(map => LevelSourceDataProxy.LoadLevelSource(map)!.datas).ElementAtOrDefault(level - 1);
}
