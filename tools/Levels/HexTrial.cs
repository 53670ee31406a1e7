using Engine;
using GameScene;

namespace Levels;

/// <summary>Who plays a board.</summary>
internal enum Hand
{
    Careful,
    Patient,
    Aimless,
}

/// <summary>One of the hall's boards, played many times over with a day's visitors.</summary>
internal sealed class HexTrial(LevelMapData map, int number)
{
    public const int Patience = 50;

    // Keeps the games of neighbouring boards apart.
    private const int GamesOfBoard = 10_000;

    /// <summary>
    /// For each game the steps that the visitors' drinks took. A game ends at the first drink that isn't made within the patience.
    /// </summary>
    /// <param name="firstGame">Games of other numbers bring other materials.</param>
    public List<List<int>> Play(IReadOnlyList<Wish> wishes, int games, Hand hand, int firstGame = 0)
    {
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        return [.. Enumerable.Range(firstGame, games).Select(game => PlayOnce(world, wishes, (number * GamesOfBoard) + game, hand))];
    }

    private List<int> PlayOnce(World world, IReadOnlyList<Wish> wishes, int seed, Hand hand)
    {
        world.Seed(seed);
        var level = new PlainLevel { StepsLeft = Patience, Number = number };
        var grid = HexGrid.MakePlain(map, level);
        var player = hand switch
        {
            Hand.Aimless => new AimlessPlayer(grid, level, new Random(seed)),
            Hand.Patient => new PatientPlayer(grid, level),
            _ => new HexPlayer(grid, level),
        };
        List<int> steps = [];
        foreach (var wish in wishes)
        {
            level.StepsLeft = Patience;
            if (steps.Count > 0) grid.CheckHexGridStateAsync(0);
            if (!player.Make(wish)) break;
            steps.Add(Patience - level.StepsLeft);
        }
        return steps;
    }
}
