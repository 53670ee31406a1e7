using Dialog3D;
using Engine;
using Gloabal;
using MatchBoard;
using QVFW;

namespace Game.Guild.Tests;

/// <summary>A member of a guild in the scene of its match, on the second day of play unless the clock says otherwise.</summary>
internal sealed class GuildMatchStage : IDisposable
{
    private const string OpenGuild = "2";
    private const int Steps = 6;

    /// <summary>On which a match begins.</summary>
    public static readonly DateTimeOffset FirstDay = new(2026, 3, 4, 10, 0, 0, TimeSpan.FromHours(8));

    private readonly Line line = new();

    /// <param name="played">Plays of the day.</param>
    /// <param name="change">What the server might say in place of the match that it has announced.</param>
    /// <param name="files">Of a player who comes back.</param>
    public GuildMatchStage(int played = 0, Action<GuildActivesResData>? change = null,
        MemoryPlayerFiles? files = null, ManualClock? clock = null)
    {
        files ??= new MemoryPlayerFiles();
        clock ??= new ManualClock { Now = FirstDay.AddDays(1) };
        line.InnerHandler = new LocalServer.GameServer(GameContent.Index, files, clock);
        Hub = new HubStage(online: true, files: files, server: line, clock: clock);
        var guild = Facade.GetInstance().InstanceProxy<GuildProxy>();
        guild.JoinGuild(OpenGuild);
        guild.FindMyGuild(null, needwait: false);
        Match.GetGuildActives(_ => { });
        World.Advance(1);
        change?.Invoke(Match.GuildMatch_Data.activesRes!.STE!);
        ProxyCollection.guildActiveProxy.data.datas.ForEach(board => board.step = Steps);
        for (int play = 0; play < played; play++)
            Match.SetJoinTimes();

        Enter(World);
    }

    public HubStage Hub { get; }

    public World World => Hub.World;

    public static GuildMatchProxy Match => Facade.GetInstance().InstanceProxy<GuildMatchProxy>();

    public static Match3? Board => StartMatch.Instance.match3;

    public static string[] Forms => [.. UIManager.GetInstance().GetAllForms().Where(name => name is not ("TipUIForm" or "WaitingDialog"))];

    public static long Money(MoneyType kind) => ProxyCollection.bagProxy.GetMoney(kind);

    public static MoneyType Reward => GuildMatchProxy.MoneyOf(Match.CurActiveTargetType());

    /// <summary>Without it no request is answered.</summary>
    public bool IsConnected
    {
        set => line.IsCut = !value;
    }

    /// <summary>Stands in place of all answers from now on.</summary>
    public string Nonsense
    {
        set => line.Nonsense = value;
    }

    /// <summary>Goes from the hub to the match.</summary>
    public static void Enter(World world)
    {
        var scene = new SwitchSceneData { nextSceneName = "GuildMatchScene", loadingUIFormName = "LoadingUIForm", minShowLoadingTime = 0 };
        Facade.GetInstance().SendDisposableCommand<SwitchSceneCommand>(scene, SwitchSceneCommand.SwitchToScene);
        world.Advance(4);
    }

    public void Dispose() => Hub.Dispose();

    public void Tap(string path, double wait = 1) => Hub.TapSeen(path, wait);

    /// <summary>Begins a play for the player's last diamonds. The free plays of the day must be used up.</summary>
    public void PayForPlay()
    {
        PlayerProgress.SetMoney(MoneyType.Diamond, GuildMatchProxy.JOINCOST);
        Tap("BtnStart");
        Tap("btn_right");
    }

    /// <summary>Ends the play as the button of the board's sheet does.</summary>
    public void Settle(int gathered)
    {
        Facade.GetInstance().SendDisposableCommand<GuildMatchSettlementCommand>(gathered);
        World.Advance(1);
    }

    /// <summary>Makes good moves with the pointer until the steps are used up.</summary>
    public void PlayOut(Action? afterLastMove = null)
    {
        Play(Steps, afterLastMove);
        World.Advance(8);
    }

    /// <param name="moves">With all of them the board is over.</param>
    public void Play(int moves, Action? afterLastMove = null)
    {
        var board = Board!;
        int last = board.Step - moves;
        var mind = new AutoPlayer(board.Rules, seed: 1);
        while (last == 0 ? !board.gameover : board.Step > last)
        {
            World.Advance(.2);
            if (!board.Rules.IsAtRest || !board.Rules.TakesMoves || mind.Choose() is not { } move)
                continue;

            int left = board.Step;
            Swap(board, move);
            if (board.Step == left && !board.gameover)
                throw new InvalidOperationException("The board doesn't feel the pointer");

            if (board.Step == 0)
                afterLastMove?.Invoke();
        }
    }

    private void Swap(Match3 board, Move move)
    {
        foreach (var at in move.IsTap ? [move.From, move.From] : (ReadOnlySpan<MatchBoard.Cell>)[move.From])
        {
            var from = board.ScreenPointOf(at);
            var to = board.ScreenPointOf(move.To);
            World.Input.Press(from.X, from.Y);
            World.Tick();
            World.Input.Move(to.X, to.Y);
            World.Input.Release(to.X, to.Y);
            World.Tick();
        }

        World.Advance(.1);
    }

    private sealed class Line : DelegatingHandler
    {
        public bool IsCut { get; set; }

        public string? Nonsense { get; set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            IsCut ? throw new HttpRequestException("Cut")
            : Nonsense != null ? System.Threading.Tasks.Task.FromResult(
                new HttpResponseMessage { Content = new StringContent(NetStage.Signed(Nonsense)) })
            : base.SendAsync(request, stop);
    }
}
