using Engine;
using LevelScene;
using MatchBoard;

namespace Gallery;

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
        if (Asked.Value is not { } order || !board.GameStart(order.Mode, order.Data, TipType: 2, Multiple: 1.5f))
            return;

        board.IsTest = true;
        List<SelectOwneRequireInfo> item = [new() { experience = Value }, new() { experience = Value }];
        if (order.Mode is (int)BoardMode.Level or (int)BoardMode.Competition)
        {
            board.SelectRequire1("2", item);
            board.SelectRequire2("22", item);
            board.SelectRequire3("3", item);
        }

        board.GamePlay(item, item, item);
        if (order.ByItself)
            player = new AutoPlayer(board.Rules, seed: 1);
    }

    protected override void Tick() => player?.TryMove();
}
