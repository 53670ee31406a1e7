using Engine;

namespace LevelScene;

/// <summary>
/// Saves a win as soon as its board has decided it, and again with each further star. The board reports only after a show of several
/// seconds, and closing the game meanwhile must lose nothing.
/// </summary>
internal sealed class WinKeeper : Component
{
    private Match3 board = null!;

    /// <summary>Of this play; the board's report completes it.</summary>
    public Settlement Settlement { get; } = new(LevelProxies.Selected);

    protected override void Created() => board = Get<Match3>()!;

    protected override void Tick()
    {
        if (!board.gameover || !board.Rules.Goals.AreMet)
            return;

        long score = board.Rules.SureScore;
        int stars = Math.Max(1, board.Rules.Goals.StarsAt(score));
        if (stars <= Settlement.Stars)
            return;

        PlayReturnCommand.EndQuestions();
        Settlement.Win(new FinishLevelInfo { state = FinishLevelState.Win, starCount = stars, score = score });
    }
}
