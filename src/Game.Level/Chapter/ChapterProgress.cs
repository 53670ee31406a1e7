using Engine;
using Gloabal;

namespace LevelScene;

/// <summary>What both kinds of chapter list show of a level.</summary>
public abstract class ChapterLevel
{
    public int index;
    public int smallLevel = 1;
    public int starCount;
    public ChallengeState state = ChallengeState.Lock;
    public Picture? personIcon; // the customer that the level unlocks
}

/// <summary>The rules that both kinds of chapter list share.</summary>
internal static class ChapterProgress
{
    private const float BarLength = 870;
    private const float AllStars = 30;

    /// <summary>The path of the picture that shows where a chapter is.</summary>
    public static string LandscapeOf(int map, int chapter) => $@"LevelScene\Textures\LevelList\Map\{map}-{chapter}";

    /// <summary>The colours of the counter on which a chapter's boards lie.</summary>
    public static string CounterOf(int map, int chapter) =>
        new MapBigLevelSourceDataProxy(MapBigLevelSourceDataProxy.NAME, null).GetBigLevelInfo(map, chapter)?.counter ?? "";

    /// <summary>The levels of the bound chapter. The first one and each that follows a won one can be played.</summary>
    public static List<T> Levels<T>(int map, int chapter, Func<LevelSourceInfo, T> make) where T : ChapterLevel
    {
        var levels = new List<T>();
        foreach (var row in LevelProxies.Levels.GetSmallLevelSourceList(map, chapter).datas)
        {
            // By number, not by position: a level that was opened from the hub is saved out of turn.
            var saved = LevelProxies.ChapterArchive.GetSmallLevelArchive(row.smallLevel);
            var level = make(row);
            level.index = levels.Count;
            level.smallLevel = row.smallLevel;
            level.starCount = saved?.maxStar ?? 0;
            level.state = saved?.challengState ?? ChallengeState.Lock;
            if (level.state == ChallengeState.Lock && levels is [] or [.., { state: ChallengeState.Unlock }])
                level.state = ChallengeState.Playing;

            level.personIcon = row.unlockVisitor is "" or "0" ? null
                : Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Customer, row.unlockVisitor);
            levels.Add(level);
        }

        return levels;
    }

    /// <summary>Enters a result and opens the next level.</summary>
    /// <returns>The stars gained, and whether the next level was closed until now; null where none follows.</returns>
    public static (int Stars, bool? OpenedNext) Apply(
        IReadOnlyList<ChapterLevel> levels, int smallLevel, ChallengeState state, int starCount)
    {
        if (levels.FirstOrDefault(level => level.smallLevel == smallLevel) is not { } played)
            return (0, null);

        int gained = starCount - played.starCount;
        played.state = state;
        played.starCount = starCount;
        if (levels.ElementAtOrDefault(played.index + 1) is not { } next)
            return (gained, null);

        bool wasLocked = next.state == ChallengeState.Lock;
        next.state = wasLocked ? ChallengeState.Playing : next.state;
        return (gained, wasLocked);
    }

    public static void SetStarCount(SceneObject form, int stars)
    {
        form.Write("Star/StarText", $"{stars}");
        SetProcess(form, stars);
    }

    private static void SetProcess(SceneObject form, int stars)
    {
        var bar = form.Part("ScrollView/Viewport/progress").Rect!;
        bar.Offset = bar.Offset with { X = (MathF.Min(stars / AllStars, 1) - 1) * BarLength };
    }

    public static string ButtonOf(RewardStarType box) => $"Box{box.Stars()}StarButton";

    public static void Prepare(ChapterLevel level) =>
        Facade.GetInstance().SendCommand(
            ProConst.Notify.COMMAND_PrepareLevel, level.index + 1, ProConst.NotifyType.COMMAND_InitPrepareLevel);

    public static void OpenBox(RewardStarType box) =>
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowBoxReward, box, ProConst.NotifyType.COMMAND_OpenStarBox);
}
