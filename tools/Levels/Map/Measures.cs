using System.Globalization;
using MatchBoard;

namespace Levels;

/// <summary>Measures the boards of the map as they stand: what a level designer looks for, in figures.</summary>
internal static class Measures
{
    public static void Print(int levels)
    {
        var looks = Enumerable.Range(1, levels).Select(level => (Level: level, Look: new BoardLook(new LevelPlan(MapBoards.Read(level))))).ToList();
        double touching = looks.Sum(board => board.Look.Touching) / (double)looks.Sum(board => board.Look.Obstacles);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{touching:P0} of the obstacles touch one of their kind (wanted: 80 %)"));

        var alike = looks.GroupBy(board => board.Look.Likeness).Where(group => group.Count() > 1).ToList();
        Console.WriteLine($"{alike.Sum(group => group.Count() - 1)} boards have the outline and the obstacles of another one (at most 10): "
            + string.Join("; ", alike.Select(group => string.Join(" ", group.Select(board => board.Level)))));
    }
}
