using Engine;
using GameScene;

namespace Levels;

/// <summary>Who plays a board.</summary>
internal enum Hand
{
    Quick,
    Patient,
    Thoughtful,
    Aimless,
    Careless,

    /// <summary>Plays with care, and uses all steps to spare for the next drink.</summary>
    Farsighted,

    /// <summary>Does the same, and follows the day's idea.</summary>
    Following,

    /// <summary>Makes the moves that the cat shows, and no others.</summary>
    Shown,
}

/// <summary>A drink that was made.</summary>
/// <param name="Steps">How many steps it took.</param>
/// <param name="Surplus">How many levels its materials were above the order, together.</param>
/// <param name="SinceIdea">How many of its last steps had no more use of what makes the day special.</param>
internal readonly record struct Served(int Steps, int Surplus, int SinceIdea);

/// <summary>One of the hall's boards, played many times over with a day's visitors.</summary>
internal sealed class HexTrial(LevelMapData map, int number)
{
    public const int Patience = 50;

    // Keeps the games of neighbouring boards apart.
    private const int GamesOfBoard = 10_000;

    /// <summary>
    /// For each game the steps that the visitors' drinks took. A game ends at the first drink that isn't made within the patience.
    /// </summary>
    /// <inheritdoc cref="Serve"/>
    public List<List<int>> Play(
        IReadOnlyList<Wish> wishes, int games, Hand hand, int firstGame = 0, IReadOnlyList<int>? waiting = null) =>
        [.. Serve(wishes, games, hand, firstGame, waiting).Select(game => game.ConvertAll(drink => drink.Steps))];

    /// <summary>The steps that a visitor's drink took in the games in which it was made, the fewest first.</summary>
    public static int[] StepsTaken(List<List<int>> games, int visitor) =>
        [.. games.Where(game => game.Count > visitor).Select(game => game[visitor]).Order()];

    /// <summary>The steps in which a visitor's drink was made in such a share of the games that made it.</summary>
    public static int Needed(List<List<int>> games, int visitor, double share)
    {
        int[] steps = StepsTaken(games, visitor);
        return steps.Length == 0 ? Patience : steps[(int)(share * (steps.Length - 1))];
    }

    /// <summary>The drinks that were made in each game.</summary>
    /// <param name="firstGame">Games of other numbers bring other materials.</param>
    /// <param name="waiting">How many steps each visitor waits, or null for the same patience of all.</param>
    public List<List<Served>> Serve(
        IReadOnlyList<Wish> wishes, int games, Hand hand, int firstGame = 0, IReadOnlyList<int>? waiting = null)
    {
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        return [.. Enumerable.Range(firstGame, games)
            .Select(game => PlayOnce(world, wishes, waiting, (number * GamesOfBoard) + game, hand))];
    }

    private List<Served> PlayOnce(World world, IReadOnlyList<Wish> wishes, IReadOnlyList<int>? waiting, int seed, Hand hand)
    {
        world.Seed(seed);
        var level = new PlainLevel { StepsLeft = Patience, Number = number };
        var grid = HexGrid.MakePlain(map, level);
        var player = hand switch
        {
            Hand.Aimless => new AimlessPlayer(grid, level, new Random(seed)),
            Hand.Careless => new CarelessPlayer(grid, level, new Random(seed)),
            Hand.Thoughtful or Hand.Farsighted => new ThoughtfulPlayer(grid, level),
            Hand.Following => new FollowingPlayer(grid, level, wishes),
            Hand.Patient => new PatientPlayer(grid, level),
            Hand.Shown => new HintPlayer(grid, level, wishes),
            _ => new HexPlayer(grid, level),
        };
        List<Served> drinks = [];
        foreach (var wish in wishes)
        {
            int patience = waiting?[drinks.Count] ?? Patience;

            // The last step may complete the drink. Without one more the board would take the level for lost.
            level.StepsLeft = patience + 1;
            if (drinks.Count > 0)
                grid.CheckHexGridStateAsync(0);
            if (!player.Make(wish) || level.StepsLeft == 0)
                break;

            int steps = patience + 1 - level.StepsLeft;
            drinks.Add(new Served(steps, player.Surplus, Math.Min(steps, player.Idea.StepsSinceUse)));
            if (hand is Hand.Farsighted or Hand.Following && drinks.Count < wishes.Count)
                player.Prepare(wishes[drinks.Count]);
        }

        return drinks;
    }
}
