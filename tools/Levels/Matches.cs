using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Plays the boards of the hall's ranked match, and so finds out how strong the rivals are and which places a player can take.
/// </summary>
internal sealed class Matches(Content content)
{
    private const string Table = "Server/MatchScores";
    private const int Boards = 60;
    private const int Games = 200;
    private const int Scores = 20;
    private const int Rounds = 100;
    private const int Grades = 10;
    private const int PlaceToRise = 4;

    // Other games than those of the rivals.
    private const int FirstFreshGame = 1000;

    private static readonly Hand[] players = [Hand.Patient, Hand.Quick, Hand.Careless];

    /// <summary>Writes down which scores the rivals can reach with care and in haste.</summary>
    public void Write()
    {
        Log.Level = LogLevel.Error;
        content.Write(Table, Enumerable.Range(1, Boards).Select(board => new
        {
            Board = board,
            Careful = Spread(Play(board, Hand.Patient, Games, 0)),
            Hasty = Spread(Play(board, Hand.Quick, Games, 0)),
        }));
    }

    /// <summary>Sends fresh games into the rooms of many rounds, and prints which places they take.</summary>
    public void Prove()
    {
        Log.Level = LogLevel.Error;
        int[][][] results = players.Select(player =>
            Enumerable.Range(1, Boards).Select(board => Play(board, player, Rounds, FirstFreshGame)).ToArray()).ToArray();
        using var rooms = new MatchRooms();
        for (int grade = 1; grade <= Grades; grade++)
        {
            var matches = Enumerable.Range(1, Rounds).Select(round => rooms.Visit(round, grade)).ToList();
            Console.WriteLine($"| {grade} | {string.Join(" | ", results.Select(scores => Rank(matches, scores)))} |");
        }
    }

    /// <summary>How many of the matches lead to the next grade, and the average place.</summary>
    private static string Rank(List<MatchRoomOfRound> matches, int[][] scores)
    {
        int[] places = [.. matches.Select((room, match) =>
            room.PlaceOf(room.Boards.Select(board => scores[board - 1][match]).TakeWhile(score => score > 0).Sum()))];
        return $"{places.Count(place => place <= PlaceToRise)}, {places.Average():F1}";
    }

    /// <summary>
    /// The scores of one board, game by game. Who loses it plays it once more, and a score of 0 means that both were lost.
    /// </summary>
    private int[] Play(int board, Hand hand, int games, int firstGame)
    {
        var map = ObjectJson.Read<LevelMapData>(
            File.ReadAllText(Path.Combine(Content.Find(), $"Config/GameMatchLevel/Map/{board}.json")))!;
        var visitors = content.Read($"Config/GameMatchLevel/Visitor/{board}");
        Wish[] wishes = [.. visitors.Select(visitor => new Wish(visitor.Text("zodiziKind"), (int)visitor.Number("zodiziLevel")))];
        int[] waiting = [.. visitors.Select(visitor => (int)visitor.Number("waitingTime"))];
        int[] scores = [.. new HexTrial(map, board).Serve(wishes, 2 * games, hand, firstGame, waiting)
            .Select(game => game.Count < wishes.Length ? 0 : Rule.GameMatchScore(waiting.Sum() - game.Sum(drink => drink.Steps)))];
        return [.. scores.Take(games).Zip(scores.Skip(games), (first, second) => first > 0 ? first : second)];
    }

    /// <summary>Some scores that stand for all, from the lowest to the highest.</summary>
    private static string Spread(int[] scores)
    {
        int[] sorted = [.. scores.Order()];
        return string.Join(',', Enumerable.Range(0, Scores).Select(part => sorted[((2 * part) + 1) * sorted.Length / (2 * Scores)]));
    }
}
