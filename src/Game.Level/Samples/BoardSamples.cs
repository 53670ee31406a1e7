using Engine;
using LevelScene;
using MatchBoard;

namespace Gallery;

public static class BoardSamples
{
    /// <param name="wanted">Pieces to collect of each of three colours.</param>
    /// <param name="byItself">The automatic player makes the moves.</param>
    public static void Play(int level, int mode = 0, int steps = 24, int wanted = 20, bool byItself = false, string gift = "") =>
        BoardTrial.Asked.Value = new BoardTrial.Order(mode, byItself, new PlayGameData
        {
            level = level, step = steps, visitorId = $"{(level % 20) + 1}", score1 = 20, star1Score = 2000, star2Score = 4000,
            star3Score = 6000,
            requireType1Require1LabelString = "香醇", requireType2Require1LabelString = "松软", requireType3Require1LabelString = "可爱",
            requireType1Require1LabelScore = wanted * BoardTrial.Value, requireType2Require1LabelScore = wanted * BoardTrial.Value,
            requireType3Require1LabelScore = wanted * BoardTrial.Value, extraReq = gift,
        });
}

/// <summary>Starts the board of its scene as a sample has asked for, with items chosen already.</summary>
public sealed class BoardTrial : Component
{
    internal const int Value = 40;

    internal static readonly PerWorld<Order?> Asked = new(() => null);

    private Match3 board = null!;
    private AutoPlayer? player;

    internal sealed record Order(int Mode, bool ByItself, PlayGameData Data);

    protected override void Started()
    {
        board = World.FindAny<Match3>()!;
        if (Asked.Value is not { } order || !board.GameStart(order.Mode, order.Data, TipType: 2, Multiple: 1.5f)) return;
        board.IsTest = true;
        List<SelectOwneRequireInfo> item = [new() { experience = Value }];
        if (order.Mode is (int)BoardMode.Level or (int)BoardMode.Competition)
        {
            board.SelectRequire1("2", item);
            board.SelectRequire2("22", item);
            board.SelectRequire3("3", item);
        }
        board.GamePlay(item, item, item);
        if (order.ByItself) player = new AutoPlayer(board.Rules, seed: 1);
    }

    protected override void Tick() => player?.TryMove();
}
