using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Plays the hall's boards with their visitors, and settles how long each visitor waits. Drinks that take too long are wanted at a
/// lower level.
/// </summary>
internal sealed class Days(Content content)
{
    private const int EasyDays = 10, FewestSteps = 8, Spare = 2, LowestDrink = 2, HighestDrink = 4, StepsToTip = 4;
    private const double ShareInTime = .8;

    // The pages of a lesson's help show its drink, so that must stay.
    private static readonly (string Kind, bool KeepsDrinks)[] kinds =
        [("Level", false), ("MasterLevel", false), ("ZodiziLevel", true), ("GameAdvancedLevel", false), ("GameMatchLevel", false)];

    public void Write()
    {
        Log.Level = LogLevel.Error;
        foreach (var (kind, keepsDrinks) in kinds)
        {
            string folder = $"Config/{kind}";
            foreach (string file in Directory.GetFiles(Path.Combine(Content.Find(), folder, "Map")))
            {
                int number = int.Parse(Path.GetFileNameWithoutExtension(file));
                string table = $"{folder}/Visitor/{number}";
                var visitors = content.Read(table);
                Settle(new HexTrial(ObjectJson.Read<LevelMapData>(File.ReadAllText(file))!, number), visitors, number, keepsDrinks,
                    isEasy: kind == "Level" && number <= EasyDays);
                content.Write(table, visitors.Select(visitor => visitor.Members));
            }
        }
    }

    private static void Settle(HexTrial trial, List<Row> visitors, int number, bool keepsDrinks, bool isEasy)
    {
        Wish[] wishes = [.. visitors.Select(visitor => new Wish(visitor.Text("zodiziKind"),
            (int)(keepsDrinks ? visitor.Number("zodiziLevel") : Math.Min(visitor.Number("zodiziLevel"), HighestDrink))))];
        var steps = trial.Play(wishes);
        while (!keepsDrinks && Array.FindIndex(steps, list => list.Count < ShareInTime * HexTrial.Games) is >= 0 and var tooLong
            && wishes[tooLong].Level > LowestDrink)
        {
            wishes[tooLong] = wishes[tooLong] with { Level = wishes[tooLong].Level - 1 };
            steps = trial.Play(wishes);
        }
        foreach (var (place, visitor) in visitors.Index())
        {
            double share = number <= EasyDays ? 1 : ShareInTime;
            int needed = steps[place] is { Count: > 0 } list ? list[(int)(share * (list.Count - 1))] : HexTrial.Patience;
            // Who still learns must not lose a day to bad luck.
            int waiting = Math.Max(FewestSteps, needed + (isEasy ? needed / 2 : Spare));
            visitor.Members["zodiziLevel"] = wishes[place].Level;
            visitor.Members["waitingTime"] = waiting;
            visitor.Members["tipStep"] = waiting / StepsToTip;
        }
    }
}
