/*
 * Puts a playable match board on a form stage and steers it by touch, tick by tick. The
 * constructor prepares the player, the UI and the recording commands; Start then makes a board,
 * and must have succeeded before moves are made or time is run. Waiting goes through RunUntil,
 * which ticks the world until a condition holds. PlayUntil hangs an automatic player into that
 * condition, and Make turns its moves into strokes on the screen.
 */
using System.Numerics;
using Engine;
using Gallery;
using LevelScene;
using MatchBoard;
using QVFW;

namespace Game.Level.Tests.Match;

/// <summary>The real board in an otherwise empty game, with the messages that it sends.</summary>
internal sealed class BoardStage : IDisposable
{
    /// <summary>
    /// Goals are given in points and items bring this many for a piece, so wanted = 1000 asks for
    /// 10000 points, or 1000 pieces.
    /// </summary>
    public const int Worth = 10;

    private readonly FormStage stage = new(GameContent.Index);

    public BoardStage()
    {
        Samples.MakePlayer();
        UIManager.GetInstance().InitUIManager("LevelScene");
        foreach (string name in (string[])["PlayLevel", "NoStep", "FinishLevel"])
            Facade.GetInstance().RegisterCommand(name, () => new Note(Sent));
    }

    public World World => stage.World;

    public Match3 Board { get; private set; } = null!;

    public List<INotification> Sent { get; } = [];

    public void Dispose() => stage.Dispose();

    /// <param name="wanted">Pieces of each of three colours.</param>
    public bool Start(int level, int steps = 20, int wanted = 1000, int mode = 0, string extra = "")
    {
        // A stage can be started again: the former board goes at once, so that two never share the
        // world. On the first start there is none.
        Board?.Object.Root.DestroyNow();
        Board = World.Templates.Make("3d/Camera2").Need<Match3>("match3/node");
        var data = new PlayGameData
        {
            level = level, step = steps, visitorId = $"{level % 30}", star1Score = 100, star2Score = 200, star3Score = 5000,
            extraReq = extra,
            requireType1Require1LabelScore = wanted * Worth, requireType2Require1LabelScore = wanted * Worth,
            requireType3Require1LabelScore = wanted * Worth,
        };
        // On refusal the requirements stay unchosen and play doesn't begin, though Board already
        // holds the new object.
        if (!Board.GameStart(mode, data, TipType: 2, Multiple: 1.5f))
            return false;

        List<SelectOwneRequireInfo> item = [new() { experience = Worth }];
        Board.SelectRequire1("2", item);
        Board.SelectRequire2("22", item);
        Board.SelectRequire3("3", item);
        Board.GamePlay(item, item, item);
        return true;
    }

    public void RunUntil(Func<bool> isDone)
    {
        // The condition is asked before each tick, so one that already holds costs no time.
        for (int tick = 0; !isDone(); tick++)
        {
            Assert.True(tick < 6000, $"Level {Board.level} doesn't get there.");
            World.Tick();
        }
    }

    public void Settle() => RunUntil(() => Board.Rules.IsAtRest);

    public void Make(Move move)
    {
        if (move.IsTap)
            Stroke(Board.ScreenPointOf(move.From), Vector2.Zero);

        Stroke(Board.ScreenPointOf(move.From), Board.ScreenPointOf(move.To) - Board.ScreenPointOf(move.From));
    }

    public void Stroke(Vector2 from, Vector2 way)
    {
        World.Input.Press(from.X, from.Y);
        // The press gets a tick of its own; the move and the release then arrive together in the
        // next one.
        World.Tick();
        World.Input.Move(from.X + way.X, from.Y + way.Y);
        World.Input.Release(from.X + way.X, from.Y + way.Y);
        World.Tick();
    }

    public void PlayUntil(Func<bool> isDone)
    {
        var player = new AutoPlayer(Board.Rules, 1);
        RunUntil(() =>
        {
            // The move is made inside the condition, before isDone is asked. Make ticks the world
            // itself, so such a round takes more ticks than the one that RunUntil counts.
            if (Board.Rules is { IsAtRest: true, TakesMoves: true })
                Make(player.Choose()!.Value);

            return isDone();
        });
    }

    public void Tap(SceneObject target) => stage.Tap(target);

    private sealed class Note(List<INotification> sent) : BaseCommand
    {
        public override void Execute(INotification notification) => sent.Add(notification);
    }
}
