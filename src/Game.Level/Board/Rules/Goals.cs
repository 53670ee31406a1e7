namespace MatchBoard;

/// <summary>What a game still asks for, and what it has scored.</summary>
public sealed class Goals
{
    private readonly Board board;

    internal Goals(Board board)
    {
        this.board = board;
        need = [.. board.Setup.Amounts];

        foreach (var (goal, (code, count)) in board.Plan.Goals.Index())
        {
            need2type[goal] = code;
            need2count[goal] = count;
            need2make[goal] = count;
        }
    }

    /// <summary>By colour index: the required amount, and from the start of play the pieces still to collect.</summary>
    public long[] need { get; }

    /// <summary>By colour index: what one piece is worth.</summary>
    public long[] Kvalue { get; } = [1, 1, 1, 1, 1, 1];

    /// <summary>The level file's requirements: their codes, how many are still to clear, and how many more may fall in.</summary>
    public int[] need2type { get; } = new int[LevelPlan.MostGoals];

    public int[] need2count { get; } = new int[LevelPlan.MostGoals];

    public int[] need2make { get; } = new int[LevelPlan.MostGoals];

    public long Score { get; private set; }

    /// <summary>What a harvest has gathered.</summary>
    public int TargetSum { get; private set; }

    public bool AreMet => !need.AsSpan().ContainsAnyInRange(1, long.MaxValue) && !need2count.AsSpan().ContainsAnyInRange(1, int.MaxValue);

    /// <summary>The stars that the score has reached.</summary>
    public int Stars => StarsAt(Score);

    /// <summary>How full the star bar is. The stars stand at fixed places on it, whatever their scores.</summary>
    public float Progress
    {
        get
        {
            ReadOnlySpan<float> marks = [0, .58f, .78f, 1];
            long[] scores = board.Setup.Stars;
            int next = Array.FindIndex(scores, threshold => Score < threshold);
            if (next < 0)
                return 1;

            long last = next == 0 ? 0 : scores[next - 1];
            return float.Lerp(marks[next], marks[next + 1], (float)(Score - last) / (scores[next] - last));
        }
    }

    private bool CountsPoints => board.Setup.Mode is BoardMode.Duel or BoardMode.Competition;

    public int StarsAt(long score) => board.Setup.Stars.Count(threshold => score >= threshold);

    /// <summary>How many of a code are still to clear.</summary>
    public int Left(int code) => Array.LastIndexOf(need2type, code) is >= 0 and var goal ? need2count[goal] : 0;

    /// <summary>How many more obstacles of a code may fall in.</summary>
    public int getHinderMake(int type) =>
        Array.IndexOf(need2type, type switch
        {
            Codes.WholePassionFruit => Codes.PassionFruit,
            Codes.CutWatermelon or Codes.WholeWatermelon => Codes.Watermelon,
            _ => type,
        }) is >= 0 and var goal ? need2make[goal] : 0;

    internal void setHinderMake(int type)
    {
        int made = type switch
        {
            Codes.WholePassionFruit => Codes.PassionFruit,
            Codes.WholeWatermelon => Codes.Watermelon,
            _ => type,
        };

        for (int goal = 0; goal < need2type.Length; goal++)
            if (need2type[goal] == made)
                need2make[goal]--;
    }

    /// <summary>
    /// Corrects how much ice is asked for, as the first hit on some would do anyway. The level file counts only the ice that lies there at
    /// the beginning, and not what lollies and snowballs bring.
    /// </summary>
    internal void CountIce()
    {
        for (int goal = 0; goal < need2type.Length; goal++)
            if (need2type[goal] == Codes.Ice)
                need2count[goal] = board.Covers.IceToCome();
    }

    /// <summary>Turns amounts into pieces. A colour for which the chosen item brings nothing isn't asked for.</summary>
    internal void Rate(IReadOnlyList<long> values)
    {
        for (int colour = 0; colour < need.Length; colour++)
        {
            Kvalue[colour] = values[colour];
            if (values[colour] == 0)
                need[colour] = 0;
            else if (need[colour] != 0)
                need[colour] = Math.Max(1, need[colour] / values[colour]);
        }
    }

    /// <summary>Counts a piece for its colour; false when none is wanted.</summary>
    internal bool Collect(KAni piece)
    {
        if (piece.typeid < 0 || need[piece.typeid] < 1 || board.Setup.Mode == BoardMode.Competition)
            return false;

        need[piece.typeid]--;
        return true;
    }

    /// <summary>What an obstacle brings where points count.</summary>
    internal static long PointsOf(int code) => Codes.IsLarge(code) ? 400 : 100;

    internal void addScore(long points)
    {
        if (points < 2 || board.Setup.Mode == BoardMode.Harvest)
            return;

        Score += points;
        board.Listener.Scored();
    }

    internal void PlayAddScore(Cell at, long points, float delay, float scale)
    {
        if (points > 1 && CountsPoints)
            board.Listener.PointsShown(at, points, delay, scale);
    }

    /// <summary>Counts one obstacle, or one cell of ice or honey, as cleared.</summary>
    internal void delHinder(int type)
    {
        if (board.Setup.Mode == BoardMode.Harvest && type == board.Setup.TargetId)
        {
            TargetSum++;
            board.Listener.Harvested();
        }

        if (CountsPoints)
            addScore(PointsOf(type));

        int counted = Codes.KindOf(type) == PieceKind.FoodBox ? Codes.FoodBoxes : type;
        for (int goal = 0; goal < need2type.Length; goal++)
        {
            if (need2type[goal] != counted)
                continue;

            need2count[goal] = type == Codes.Ice ? board.Covers.IceToCome() : Math.Max(0, need2count[goal] - 1);
            if (type == Codes.BeanJar && need2count[goal] == 0)
                board.Maker.UseUp(Codes.BeanJar);

            board.Listener.GoalChanged(goal);
        }
    }
}
