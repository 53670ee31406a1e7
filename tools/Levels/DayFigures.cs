namespace Levels;

/// <summary>How many games of a day, or of another level with drinks, were won by each player.</summary>
/// <param name="Needed">The steps that each visitor takes in an ordinary game played with care.</param>
/// <param name="Ahead">The same of who prepares the next drink with the steps to spare.</param>
internal readonly record struct DayFigures(
    double Farsighted, double Thoughtful, double Patient, double Quick, double Aimless, int[] Needed, int[] Ahead)
{
    private const int Games = 40;

    // Other games than those by which the level was settled, so that the figures are honest.
    private const int FirstGame = 1000;

    public static DayFigures Of(DayPlan plan, int number)
    {
        var trial = new HexTrial(plan.Board, number);
        var careful = GamesOf(Hand.Thoughtful);
        var ahead = GamesOf(Hand.Farsighted);
        return new DayFigures(plan.ShareWon(ahead), plan.ShareWon(careful), ShareOf(Hand.Patient), ShareOf(Hand.Quick),
            ShareOf(Hand.Aimless), plan.Needed(careful), plan.Needed(ahead));

        double ShareOf(Hand hand) => plan.ShareWon(GamesOf(hand));

        List<List<int>> GamesOf(Hand hand) => trial.Play(plan.Wishes, Games, hand, FirstGame, plan.Waiting);
    }
}
