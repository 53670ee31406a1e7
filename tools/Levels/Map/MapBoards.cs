using Economy;
using Engine;
using MatchBoard;

namespace Levels;

/// <summary>The files of the map's boards.</summary>
internal static class MapBoards
{
    public static MatchLevelData Read(int level) =>
        ObjectJson.Read<MatchLevelData>(File.ReadAllText(Path.Combine(Content.Find(), "MatchLevel", $"{level}.json")))!;

    /// <summary>Boards as they stand, with their numbers for titles.</summary>
    public static IEnumerable<(string Title, string Notes, LevelPlan Plan)> ReadAll(int from, int to) =>
        Enumerable.Range(from, to - from + 1).Select(level => ($"{level}", "", new LevelPlan(Read(level))));

    /// <summary>The board that a row of the master sheet describes. One that was made by hand is read.</summary>
    /// <exception cref="FormatException">It can't be played.</exception>
    public static MatchLevelData Make(MasterSheet sheet, SheetRow row) =>
        row.IsMadeByHand ? Read(row.Level)
        : sheet.DrawingOf(row) is { } drawing ? BoardMaker.Make(row, drawing)
        : throw new FormatException($"there is no drawing \"{row.Drawing}\"");
}
