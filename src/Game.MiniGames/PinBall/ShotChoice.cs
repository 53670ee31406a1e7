using System.Numerics;

namespace PinBallScene;

public enum AILevel { Min, Mid, Max }

/// <summary>A shot that was tried on the copy of the table.</summary>
/// <param name="force">The velocity with which the ball sets out.</param>
/// <param name="aileftCount">The balls that the rival has left.</param>
/// <param name="tarleftCount">The balls that the player has left.</param>
public readonly record struct PreviewData(Vector2 force, int aileftCount, int tarleftCount)
{
    public int leftOffset => aileftCount - tarleftCount;
}

/// <summary>What makes a rival strong or weak: which of the shots that take a ball it plays.</summary>
public static class ShotChoice
{
    /// <summary>The rival holds back against a beginner, and fights a player who wins more than three of four.</summary>
    public static AILevel LevelFor(int matches, float victoryRate, int streak) =>
        matches < 3 || victoryRate < 70 ? AILevel.Min
        : victoryRate > 75 || streak >= 4 ? AILevel.Max
        : AILevel.Mid;

    /// <summary>The strong rival looks for a lead and the weak one for a deficit, else for a draw. The middle one takes any.</summary>
    public static PreviewData? Choose(IReadOnlyList<PreviewData> shots, AILevel level, Random dice)
    {
        if (shots.Count == 0)
        {
            Log.Info(level + "未找到");
            return null;
        }

        if (level == AILevel.Mid)
            return Logged("Mid随机  结果AI剩余：", Any(shots));

        bool isStrong = level == AILevel.Max;
        var leftUnequal = shots.Where(shot => isStrong ? shot.leftOffset > 0 : shot.leftOffset < 0).ToList();
        var leftequal = shots.Where(shot => shot.leftOffset == 0).ToList();
        Log.Info($"leftUnequal.Count:{leftUnequal.Count},leftequal.Count{leftequal.Count},previewData.Count:{shots.Count}");
        if (leftUnequal.Count > 0)
            return Logged(isStrong ? "MAX  >随机结果AI剩余：" : "MIN < 随机结果AI剩余：", Any(leftUnequal));
        if (leftequal.Count > 0)
            return Logged(isStrong ? "MAX ==随机结果AI剩余：" : "MIN == 随机结果AI剩余：", Any(leftequal));
        if (!isStrong)
            return Logged("MIN 没找到合适的 结果AI剩余：", SortByLeft(shots).First());

        var closest = SortByLeftOffset(shots).Last();
        return Logged($"MAX 结果 双方差距最小 ：{closest.leftOffset},AI：", closest);

        PreviewData Any(IReadOnlyList<PreviewData> among) => among[dice.Next(among.Count)];
    }

    public static IEnumerable<PreviewData> SortByLeft(IEnumerable<PreviewData> shots) => shots.OrderBy(shot => shot.aileftCount);

    public static IEnumerable<PreviewData> SortByLeftOffset(IEnumerable<PreviewData> shots) => shots.OrderBy(shot => shot.leftOffset);

    private static PreviewData Logged(string label, PreviewData shot)
    {
        Log.Info($"{label}{shot.aileftCount},玩家：{shot.tarleftCount},preview Force:{shot.force}");
        return shot;
    }
}
