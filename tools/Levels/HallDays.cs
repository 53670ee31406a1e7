using System.Globalization;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Draws the hall's days by the <see cref="DaySheet">sheet</see>. Those before it stay as they are. Days beyond it take up earlier ones,
/// with what their visitors want, so these have to be settled before.
/// </summary>
internal sealed class HallDays(Content content)
{
    /// <summary>How many visitors a day has, unless one more comes.</summary>
    public const int Visitors = 3;

    // Until the day is settled.
    private const int DrawnDrink = 2;
    private const int DrawnPatience = 20;
    private const int DrawnCostly = 1;

    // The level of what one visitor more wants, and the least one of a round day's last visitor.
    private const int DrinkOfOneMore = 2, DrinkOfRoundDay = 4;

    private const int BasicMaterials = 3;

    private static readonly int[][] exchanges = [[1, 2, 3], [1, 3, 2], [2, 1, 3], [2, 3, 1], [3, 1, 2], [3, 2, 1]];

    private readonly Calendar calendar = new(content);
    private readonly DaySheet sheet = new();
    private readonly DrinkChoice choice = new();

    public void Write(int first, int last)
    {
        WriteHardness();
        WriteIdeas();
        using var counter = new CounterPlans();
        for (int day = Math.Max(first, sheet.First); day <= last; day++)
        {
            if (sheet.HasOwn(day))
                WriteDay(day, sheet.Of(day)!, counter);
            else
                WriteLaterDay(day, counter);
        }

        WriteIntroductions();
    }

    /// <summary>
    /// A day explains what is new on it. Other days explain a thing that lies there, for players who were further than its first day when
    /// it came into the game. Who has read an explanation never sees it again.
    /// </summary>
    private void WriteIntroductions() => content.Write("Config/Level/IntroductionLevelList",
        Enumerable.Range(sheet.First, content.Read("Config/Level/level").Count + 1 - sheet.First).SelectMany(day =>
        {
            var pieces = sheet.HasOwn(day) ? PiecesOf(sheet.Of(day)!) : PiecesOnLater(day);
            return pieces.Skip(day % Math.Max(1, pieces.Count)).Take(1).Select(piece => new
            {
                level = $"{day}", typeId = "2", id = $"{piece}",
            });
        }));

    // What falls may come late, when the explanation is forgotten.
    private static List<int> PiecesOf(DayIdea idea)
    {
        List<DayPiece> laid = [.. idea.Pieces.Values];
        var pieces = idea.New is { } piece ? [piece] : laid.Count > 0 ? laid : idea.Falls.ConvertAll(fall => fall.Piece);
        return pieces.ConvertAll(shown => shown.Number);
    }

    /// <summary>Only the board tells what an earlier day has become.</summary>
    private List<int> PiecesOnLater(int day)
    {
        var board = DayPlan.Read(content, day).Board;
        return [.. $"{board.tiles},{board.effects}".Split(',').Select(text => int.Parse(text, CultureInfo.InvariantCulture))
            .Where(piece => piece > BasicMaterials).Distinct().Order()];
    }

    private void WriteIdeas() => content.Write("Config/Level/DayIdeas",
        Enumerable.Range(1, content.Read("Config/Level/level").Count).Select(day => new
        {
            id = $"{day}", idea = sheet.SaysOn(day), waits = sheet.WaitsOn(day) ? true : (bool?)null, next = sheet.NextOn(day),
        }).Where(row => row.idea.Length > 0));

    /// <summary>The house tells how busy the next day is.</summary>
    private void WriteHardness()
    {
        var days = content.Read("Config/Level/level");
        bool isChanged = false;
        foreach (var day in days)
        {
            if (sheet.Of((int)day.Number("id")) is not { } idea)
                continue;

            int difficulty = Math.Max(1, (int)idea.Hardness);
            isChanged |= day.Number("levelDifficulty") != difficulty;
            day.Members["levelDifficulty"] = difficulty;
        }

        // Other parts of a run may be reading it.
        if (isChanged)
            content.Write("Config/Level/level", days.Select(day => day.Members));
    }

    private void WriteDay(int day, DayIdea idea, CounterPlans counter)
    {
        var random = new Random(day);
        string[] kinds = choice.Draw(counter.Of(day, Visitors), Visitors, random);
        content.WriteRecord($"Config/Level/Map/{day}", new DayBoard(day, idea, random).Draw(kinds));
        WriteVisitors(day, kinds, [.. kinds.Select(_ => DrawnDrink)], random);
    }

    /// <summary>
    /// Lets an earlier day come again, with the materials that the counter wants most now. On every second day one more visitor comes, so
    /// that large cups don't crowd out the small ones; but not on the busiest days. A day still leads up to its last visitor.
    /// </summary>
    private void WriteLaterDay(int day, CounterPlans counter)
    {
        var random = new Random(day);
        int earlier = sheet.EarlierOf(day);
        var board = ObjectJson.Read<LevelMapData>(File.ReadAllText(Path.Combine(Content.Find(), $"Config/Level/Map/{earlier}.json")))!;
        var visitors = content.Read($"Config/Level/Visitor/{earlier}");
        bool isRound = sheet.Of(day)!.Hardness == DayHardness.Hard;
        bool isCrowded = day % 2 == 0 && !isRound;
        int count = visitors.Count + (isCrowded ? 1 : 0);
        var plans = counter.Of(day, count);

        var ways = exchanges.Select(materials => new LaterBoard(board, materials, piece => sheet.Instead(piece, day)))
            .Where(later => later.KeepsItsIdea && later.Pieces.All(piece => sheet.IsKnown(piece, day)))
            .ToDictionary(later => visitors.ConvertAll(visitor => later.Exchange(visitor.Text("zodiziKind"))));
        var drinks = choice.Best(plans, ways.Keys);
        var later = ways[drinks];

        var levels = visitors.ConvertAll(visitor => (int)visitor.Number("zodiziLevel"));
        if (isRound)
            levels[^1] = Math.Max(levels[^1], DrinkOfRoundDay);

        if (isCrowded)
        {
            drinks = [DrinkChoice.Another(plans, drinks), .. drinks];
            levels.Insert(0, DrinkOfOneMore);
        }

        // The board of the hundredth day is a number.
        bool isMirrored = random.Next(2) == 0 && earlier != DaySheet.Hundred;
        content.WriteRecord($"Config/Level/Map/{day}", later.Draw(day, isMirrored, sheet.ThemeOf(day)));
        WriteVisitors(day, drinks, levels, random);
    }

    private void WriteVisitors(int day, IReadOnlyList<string> drinks, IReadOnlyList<int> levels, Random random)
    {
        var visitors = calendar.Guests(day, drinks.Count, random).Zip(drinks, levels);
        content.Write($"Config/Level/Visitor/{day}", visitors.Select((visitor, place) => new
        {
            visitOrder = place,
            roleId = visitor.First,
            zodiziLevel = visitor.Third,
            zodiziKind = int.Parse(visitor.Second, CultureInfo.InvariantCulture),
            waitingTime = DrawnPatience,
            tipStep = DrawnCostly,
        }));
    }
}
