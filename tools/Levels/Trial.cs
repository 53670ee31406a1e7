namespace Levels;

/// <summary>A board played many times over: how many moves its wishes take, and what a round scores.</summary>
internal sealed class Trial
{
    private const int Games = 60, Patience = 45;

    private readonly List<int> moves = [];
    private readonly List<int> scores = [];

    public Trial(LevelFile file, int[] wishes)
    {
        for (var game = 0; game < Games; game++)
        {
            var random = new Random((int.Parse(file.level) * 1000) + game);
            var board = new Board(file, wishes, random);
            var guest = new Guest(board, random);
            var used = 0;
            while (!board.Won && used < Patience && guest.Move()) used++;
            if (!board.Won) continue;
            board.FireAll();
            moves.Add(used);
            scores.Add(board.Score);
        }
        moves.Sort();
        scores.Sort();
    }

    /// <summary>The moves in which this share of all games is won; none if that takes too long.</summary>
    public int? MovesFor(double share) => (int)Math.Ceiling(share * Games) is var place && place <= moves.Count ? moves[place - 1] : null;

    /// <summary>The pieces that this share of the won games doesn't pass.</summary>
    public int ScoreAt(double share) => scores[(int)(share * (scores.Count - 1))];
}
