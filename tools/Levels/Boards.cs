using Economy;
using Engine;
using MatchBoard;

namespace Levels;

/// <summary>
/// Writes the boards of the level map, and settles steps and stars in its tables by playing each. Of several drafts the one stays that
/// takes about as long as its level should. The boards of the lessons are made by hand and always stay.
/// </summary>
/// <param name="drawsAll">Else a board is drawn anew only where it no longer fits its level.</param>
internal sealed class Boards(Content content, bool drawsAll)
{
    private const int Games = 200, Glance = 24, Drafts = 12, Leeway = 5, EasyLevels = 10, FewestSteps = 14, FirstHarvest = 501;
    private const string Elite = "ChallengeScene/Config/EliteLevel", Guild = "Dialog/Config/MatchLevel";

    private static readonly string[] maps = ["LevelScene/Config/Map1LevelSource", "LevelScene/Config/Map2LevelSource"];

    public void Write()
    {
        var chapters = content.Read("LevelScene/Config/MapBigLevel");
        var tables = maps.Select(content.Read).ToList();
        var levels = tables.SelectMany(table => table).ToList();
        var figures = InParallel(levels.Count, place => Settle(levels[place], place + 1, ShopLevelOf(levels[place], chapters)));
        foreach (var (map, table) in maps.Zip(tables))
            content.Write(map, table.Select(row => row.Members));

        var elite = content.Read(Elite);
        var eliteFigures = InParallel(elite.Count, place => SettleElite(elite[place], levels.Count));
        content.Write(Elite, elite.Select(row => row.Members));
        if (drawsAll)
            WriteHarvests();

        Report.Write(Games, figures, eliteFigures);
    }

    private static Figures[] InParallel(int count, Func<int, Figures> settle)
    {
        var figures = new Figures[count];
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.For(0, count, cores, place => figures[place] = settle(place));
        return figures;
    }

    private static long ShopLevelOf(Row level, List<Row> chapters) =>
        chapters.First(row => row.Text("map") == level.Text("map") && row.Text("bigLevel") == level.Text("bigLevel")).Number("unlockLevel");

    /// <summary>With the dishes and the cat that a player keeps well at a shop level.</summary>
    private static Demand DemandOf(Row row, long shopLevel) =>
        new([.. Enumerable.Range(1, 3).Select(label => (int)(row.Number($"label{label}Score") / Wishes.ValueAt((int)shopLevel)))], Wishes.ValueAt((int)shopLevel));

    /// <summary>The share of first tries that succeed: nearly all at first, then in waves that end with a chapter.</summary>
    private static double ShareToWin(int level) => level <= EasyLevels ? .96 : level % 10 == 0 ? .46 : level % 5 == 0 ? .58 : .76;

    private static Figures SetGoals(Row row, Trial trial, int steps, bool isEasy = false)
    {
        var stars = isEasy ? trial.Stars(steps, second: .1, third: .4) : trial.Stars(steps, second: .33, third: .67);
        row.Members["step"] = steps;
        row.Members["starScore"] = string.Join(',', stars);
        return new Figures(steps, trial.ShareWon(steps), trial.ShareOfThreeStars(steps, stars));
    }

    private static MatchLevelData Read(int level) =>
        ObjectJson.Read<MatchLevelData>(File.ReadAllText(Path.Combine(Content.Find(), "MatchLevel", $"{level}.json")))!;

    /// <summary>Drafts that are near enough as they come; then the others, the nearest first.</summary>
    private static IEnumerable<MatchLevelData> BestFirst(IEnumerable<MatchLevelData> drafts, Func<LevelPlan, int> offAim)
    {
        var others = new PriorityQueue<MatchLevelData, int>();
        foreach (var file in drafts)
        {
            int off = offAim(new LevelPlan(file));
            if (off <= Leeway)
                yield return file;
            else
                others.Enqueue(file, off);
        }

        while (others.TryDequeue(out var file, out _))
            yield return file;
    }

    private IEnumerable<MatchLevelData> DraftsOf(int level)
    {
        bool isLesson = level <= Lesson.Scripts.Count;
        if (isLesson || !drawsAll)
            yield return Read(level);
        for (int draft = 0; !isLesson && draft < Drafts; draft++)
            yield return new Designer(level, new Random((level * 100) + draft), extra: 2 * draft).Draw();
    }

    private Figures Settle(Row row, int level, long shopLevel)
    {
        var demand = DemandOf(row, shopLevel);
        int aim = 22 + (level % 4) + Math.Min(4, level / 90);

        int OffAim(LevelPlan plan) => new Trial(plan, demand, Glance).StepsFor(ShareToWin(level)) is not { } steps ? int.MaxValue
            : level <= EasyLevels ? 0 : Math.Abs(steps - aim);

        foreach (var file in BestFirst(DraftsOf(level), OffAim))
        {
            var trial = new Trial(new LevelPlan(file), demand, Games);
            if (trial.StepsFor(ShareToWin(level)) is not { } steps)
                continue;
            if (level > EasyLevels && trial.ShareWon(steps) > .9)
                continue;

            content.WriteRecord($"MatchLevel/{level}", file);
            Console.WriteLine($"level {level}: {steps} steps");

            // Beginners look around first, and nobody likes it over before it began.
            return level <= EasyLevels ? SetGoals(row, trial, Math.Max(steps + 3, FewestSteps), isEasy: true) : SetGoals(row, trial, steps);
        }

        throw new InvalidOperationException($"No draft fits level {level}.");
    }

    /// <summary>
    /// The hard levels of the clubs use boards of the map: from the given one on, the first that explains nothing and can be done.
    /// </summary>
    private static Figures SettleElite(Row row, int boards)
    {
        var demand = DemandOf(row, row.Number("ShopLevel"));
        for (int turn = 0; turn < boards; turn++)
        {
            int level = (((int)row.Number("Level") + turn - 1) % boards) + 1;
            if (level <= EasyLevels || Lesson.Introductions.ContainsKey(level))
                continue;

            var plan = new LevelPlan(Read(level));
            if (new Trial(plan, demand, Glance).StepsFor(.5) is not (>= 16 and <= 34))
                continue;

            var trial = new Trial(plan, demand, Games);
            if (trial.StepsFor(.5) is not { } steps)
                continue;

            row.Members["Level"] = level;
            return SetGoals(row, trial, steps);
        }

        throw new InvalidOperationException($"No board fits the hard level {row.Text("id")}.");
    }

    /// <summary>The guild's weeks gather one kind of things each: four boards for beans, four for strawberries and so on.</summary>
    private void WriteHarvests()
    {
        int[] kinds = [Codes.BeanJar, 71, 101, 111, Codes.Marshmallow];
        var rows = content.Read(Guild);
        for (var place = 0; place < rows.Count; place++)
        {
            var level = FirstHarvest + place;
            content.WriteRecord($"MatchLevel/{level}", new Designer(level, new Random(level)).DrawHarvest(kinds[place / 4]));
            rows[place].Members["Level"] = level;
        }

        content.Write(Guild, rows.Select(row => row.Members));
    }
}
