using Engine;
using LocalServer;
using QVFW;

namespace Game.Tests.Hall;

/// <summary>A player of the hall with a line to the local server, which may be cut.</summary>
public abstract class OnlineStage : PopupStage
{
    private readonly ManualClock serverClock;
    private readonly PaymentStage.Line line;

    protected OnlineStage() : this(new ManualClock())
    {
    }

    private OnlineStage(ManualClock clock) : this(clock, new(new GameServer(GameContent.Index, new MemoryPlayerFiles(), clock)))
    {
    }

    private OnlineStage(ManualClock clock, PaymentStage.Line line) : base(line)
    {
        serverClock = clock;
        this.line = line;
        SysConfig.NetOn = true;
        Gallery.HallPlayer.Make();
    }

    protected int TimesAsked(string request) => line.Asked.Count(path => path == request + ".html");

    protected void Cut(Func<string, bool> request) => line.IsBroken = request;

    protected void LoseAnswer(Func<string, bool> request) => line.LosesAnswer = request;

    /// <summary>Lets time go by at once, for the player and the server.</summary>
    protected void Pass(double seconds)
    {
        serverClock.Pass(seconds);
        ((ManualClock)World.Time.Host).Pass(seconds);
        World.Tick();
    }
}
