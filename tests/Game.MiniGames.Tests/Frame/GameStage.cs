using System.Numerics;
using Davo3VScene;
using Engine;
using Gallery;
using MiniGames;

namespace Game.MiniGames.Tests;

/// <summary>A mini-game that is open over the hub, and what a player does in the frame around it.</summary>
public sealed class GameStage : IDisposable
{
    private const string Result = Gloabal.GlobalLittleGameUIForm.FormName;

    /// <param name="level">For a game of levels: the one that is played next.</param>
    /// <param name="firstVisit">Whether the help comes by itself.</param>
    /// <param name="before">Runs in the hub, before the game opens.</param>
    public GameStage(string sceneName, int level = 1, int tickets = 10, bool firstVisit = false, bool online = false,
        PlayerFiles? files = null, Action? before = null)
    {
        Hub = new HubStage(files: files, online: online);
        var archive = MiniGame.WithScene(sceneName)?.Archive;
        if (level > 1)
            ((ILevelArchive)archive!).SaveMapIndex(level);
        if (!firstVisit)
            archive?.SaveShowHelp();

        ArcadeSamples.SetTickets(tickets);
        before?.Invoke();
        Open(sceneName);
    }

    public HubStage Hub { get; }

    public World World => Hub.World;

    public bool IsOpen => SmallGameMgr.Instance.IsOpen;

    public bool ShowsResult => Hub.Dialogs.Contains(Result);

    public void Dispose() => Hub.Dispose();

    public void Open(string sceneName)
    {
        GameGoCommand.Launch(sceneName);
        World.Advance(0.7);
    }

    /// <summary>Where a point of the game's world is on the screen.</summary>
    public Vector2 OnScreen(Vector2 point) => SmallGameMgr.Instance.GameCamera.WorldToScreen(new Vector3(point, 0)).AsVector2();

    /// <summary>Ticks until something holds, and fails when it doesn't in time.</summary>
    public void WaitFor(Func<bool> holds, double seconds = 10)
    {
        for (int tick = 0; tick < seconds * 60 && !holds(); tick++)
            World.Tick();

        Assert.True(holds(), $"Still waiting after {seconds} s. On the screen:\n{Hub.Words}");
    }

    /// <summary>Waits for the result popup and takes its button: the next level, or another try.</summary>
    public void Confirm() => AnswerResult("ConfirmButton");

    /// <summary>Waits for the result popup and leaves the game by its cross.</summary>
    public void CloseResult() => AnswerResult("CloseButton");

    /// <summary>Asks to leave, and stays by a double tap whose second half meets something of the game behind the button.</summary>
    public void StayByADoubleTap(uint layers = PhysicsWorld.AllLayers)
    {
        const int Step = 30;
        Hub.PressBack();
        World.Advance(0.7);
        var middle = World.DrawOrder.CenterOnScreen(Hub.Seen("btn_right"))!.Value;
        var point = Enumerable.Range(0, 27).Select(place => middle + (new Vector2((place % 9) - 4, (place / 9) - 1) * Step)).First(at =>
            World.Physics.FirstAt(SmallGameMgr.Instance.GameCamera.ScreenToWorld(at).AsVector2(), layers) != null);
        World.Tap(point, 0.15);
        Assert.DoesNotContain("继续退出", Hub.Words);
        World.Tap(point, 1);
    }

    /// <summary>Takes the advert that is on offer and watches it to its end.</summary>
    public void WatchAdvert()
    {
        Hub.TapSeen("btn_play");
        Hub.TapSeen("btn_play");
        Hub.WatchAdvert(6);
    }

    private void AnswerResult(string button)
    {
        WaitFor(() => ShowsResult);
        World.Advance(0.7);
        Hub.TapSeen(button, 1.2);
    }
}
