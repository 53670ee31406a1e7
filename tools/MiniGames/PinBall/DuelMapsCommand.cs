using Economy;
using Engine;
using PinBallScene;

namespace MiniGames.Tools.PinBall;

/// <summary>Writes the duel's maps: ten lessons, then the hardest of many drafts, in the order of their measured difficulty.</summary>
internal sealed class DuelMapsCommand : ToolCommand
{
    private const int Maps = 60, Lessons = 10, Drafts = 66, Matches = 24;

    /// <summary>The check plays other matches than those by which the maps were ordered.</summary>
    private const int FirstSeed = 500;

    public override string Name => "pinball-maps";

    public override string Summary => "draws the maps of the pinball duel, and orders them by playing them";

    public override int Run(Content content, string[] args)
    {
        using var table = new DuelTable(ContentIndex.Locate());
        var drafts = Enumerable.Range(0, Lessons + Drafts).Select(number => new DuelMap(number).Draw()).ToList();
        var rising = drafts.Skip(Lessons).OrderByDescending(Wins).TakeLast(Maps - Lessons);
        foreach (var (number, lines) in drafts.Take(Lessons).Concat(rising).Index())
        {
            content.WriteText($"{MapMgr.MapFolder}/Map{number}.txt", lines);
        }

        return 0;

        int Wins(string[] draft)
        {
            MapMgr.Instance.LoadSceneXml("Map0", string.Concat(draft));
            return Enum.GetValues<AILevel>().Sum(level =>
                Enumerable.Range(FirstSeed, Matches).Count(seed => table.Play(map: 0, level, seed, DuelPlayer.CasualShake) == true));
        }
    }
}
