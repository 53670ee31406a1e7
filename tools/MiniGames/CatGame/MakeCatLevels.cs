using CatGameScene;
using Economy;
using Engine;

namespace MiniGames.Tools.CatGame;

/// <summary>Lays out a level from the top down: it lets the cat fall, sees where it passes, and puts the next obstacle there.</summary>
internal sealed class MakeCatLevels : ToolCommand
{
    private const int MostAttempts = 200;
    private const int CasualPlayers = 10;
    private const float RowHeight = 2.8f;
    private const float LowestRow = -1.4f;

    public override string Name => "cat-make";

    public override string Summary => "[FIRST [LAST]]  writes the cat game's levels: the scripted player wins each, an idle one doesn't";

    public override int Run(Content content, string[] args)
    {
        Log.Level = LogLevel.Error;
        int[] levels = [.. LevelRange.Of(args, Main.levelCount)];

        // The index only knows files that are there when it is made.
        foreach (int level in levels)
            Write(content, level, new LevelSketch());

        var index = ContentIndex.Locate();
        int failed = 0;
        foreach (int level in levels)
        {
            int attempt = Enumerable.Range(1, MostAttempts).FirstOrDefault(attempt => TryToMake(content, index, level, attempt));
            Console.WriteLine(attempt > 0 ? $"{level}: attempt {attempt}" : $"{level}: no layout passed");
            if (attempt == 0)
                failed++;
        }

        return Math.Min(failed, 1);
    }

    private static void Write(Content content, int level, LevelSketch sketch) =>
        content.WriteText(LevelBase.PathOf(level) + ".xml", [sketch.ToString()]);

    private static bool TryToMake(Content content, ContentIndex index, int level, int attempt)
    {
        var sketch = new LevelSketch();
        var random = new Random(level * 1000 + attempt);
        float y = new Openings(sketch, level, random).Add();
        var obstacles = new Obstacles(sketch, level, random);
        int rows = level < 6 ? 1 : level < 26 ? 2 : 3;
        for (int row = 0; row < rows && y >= LowestRow; row++, y -= RowHeight)
        {
            Write(content, level, sketch);
            if (WhereCatPasses(index, level, y + 0.9f) is not { } x)
                return false;

            obstacles.Add(x, y, isFirst: row == 0);
        }

        Write(content, level, sketch);
        return !CatPlayer.Seeds.All(seed => CatPlayer.Try(index, level, seed, idle: true).IsWon)
            && CatPlayer.Seeds.All(seed => IsFair(CatPlayer.Try(index, level, seed), level))
            && IsHardEnough(CatPlayer.CountCasualWins(index, level, CasualPlayers), level);
    }

    /// <summary>Casual players win the first levels, and about half of their attempts at the last ones.</summary>
    private static bool IsHardEnough(int wins, int level)
    {
        // The others have an opening that no other sketch would make harder.
        if (!IsPlain(level) && LevelFactory.CreatLevel(level) is not DoubleCat)
            return true;

        float wanted = float.Lerp(CasualPlayers, CasualPlayers * 0.5f, (float)level / Main.levelCount);
        return Math.Abs(wins - wanted) <= CasualPlayers * 0.2f;
    }

    private static bool IsFair(CatOutcome outcome, int level)
    {
        // The cat comes down near the middle at first, and only in every third level along a wall.
        float reach = IsPlain(level) && level % 3 != 0 ? Math.Min(4.1f, 3 + level * 0.1f) : float.MaxValue;
        return outcome is { IsWon: true, Wriggles: 0, Seconds: < 28 } && outcome.Reach < reach;
    }

    /// <summary>Whether nothing in a level is left to chance.</summary>
    private static bool IsPlain(int level) => LevelFactory.CreatLevel(level).GetType() == typeof(LevelBase);

    private static float? WhereCatPasses(ContentIndex index, int level, float height)
    {
        using var game = CatPlayer.Start(index, level, CatPlayer.Seeds[0]);
        Main.Instance.LetCatsFall();
        var cat = Main.Instance.Object.GetBelow<Cat>()!;
        while (!cat.IsRunning || cat.Middle.Object.Position.Y > height)
        {
            if (Main.Instance.CurrentLevel!.IsDecided || cat.IsRunning && cat.Wriggles > 0)
                return null;

            game.World.Tick();
        }

        return cat.Middle.Object.Position.X;
    }
}
