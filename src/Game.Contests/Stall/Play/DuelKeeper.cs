using Engine;

namespace StallMatchScene;

/// <summary>
/// Saves a win as soon as the board has decided it. The board reports only after a show of several seconds, and closing the game
/// meanwhile must lose nothing.
/// </summary>
internal sealed class DuelKeeper : Component
{
    private long savedScore = -1;

    [NotASetting]
    public DuelSettlement Settlement { get; set; } = null!;

    /// <summary>Whether the duel's result stands. The board goes on for some seconds, but nothing can be lost any more.</summary>
    public bool IsOver => savedScore >= 0 || Get<Match3>()!.gameover;

    protected override void Tick()
    {
        var board = Get<Match3>()!;
        bool isAhead = board.Score > board.Rules.Setup.PKwinScore;

        // Without steps the last pieces may still fall for seconds, but a score never sinks.
        bool isDecided = board.gameover || (board.startok && board.Step == 0);
        if (!isDecided || !isAhead || board.Score == savedScore)
            return;

        LevelScene.PlayReturnCommand.EndQuestions();
        Settlement.Win(savedScore = board.Score);
    }
}
