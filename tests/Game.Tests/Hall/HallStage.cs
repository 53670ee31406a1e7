/*
 * Builds the starting point for hall tests by playing through the real steps: log in against an
 * in-process server, load the saves, then switch scenes. Requests pass through Line, which can
 * answer with an error in the server's place. The constructor finishes with the hall scene
 * entered, so tests work from there through Player, World and Records.
 */
using System.Net;
using Engine;
using Game.Tests.Boot;
using KVX;
using LocalServer;
using QVFW;

namespace Game.Tests.Hall;

/// <summary>A player who has logged in, has the hall's saves, and has left the hub for a small scene by the hall's loading screen.</summary>
internal sealed class HallStage : IDisposable
{
    public const string Hall = "CafeCorner";

    private readonly Line line;

    public HallStage(bool isOnline)
    {
        // Server and login stage share these files, so both see the same saves.
        var files = new MemoryPlayerFiles();
        // The server has its own clock, which advancing the world does not move.
        line = new Line { InnerHandler = new GameServer(ContentIndex.Locate(), files, new ManualClock()) };
        Player = new LoginStage(files, isOnline, line);
        // Set before the login, so that no guide steps in between the taps.
        SysConfig.GuideOn = false;
        Player.Tap("checkbutton");
        Player.Tap("ChannelStartGameButton", wait: 3);
        Records.LoadPlayerData();
        Records.LoadUserFriendsData();
        Records.LoadZodiziMatchData();
        Records.LoadPlayerPetShopData();
        Records.LoadCaches();
        // The switch needs half a second of loading; the full second afterwards sees it through.
        DialogManager.Instance.StartLoadProgress(Hall, loading => loading.SwitchScene(), 0.5f);
        World.Advance(1);
    }

    public static ResourceManager Records => ResourceManager.Instance;

    public LoginStage Player { get; }

    public World World => Player.World;

    /// <summary>
    /// May be flipped at any time and counts from the next request on.
    /// </summary>
    public bool IsServerDown { set => line.IsDown = value; }

    /// <summary>
    /// False both when the canvas is missing and when it is merely inactive.
    /// </summary>
    public bool ShowsLoadingScreen => World.Find("LoaderCanvas") is { Active: true };

    public void Dispose() => Player.Dispose();

    private sealed class Line : DelegatingHandler
    {
        public bool IsDown { get; set; }

        /// <summary>
        /// When down, it answers 500 with an empty body and the request never reaches the server,
        /// so the saves stay as they were.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) => IsDown
            ? Task.FromResult(new HttpResponseMessage(HttpStatusCode.InternalServerError) { Content = new StringContent("") })
            : base.SendAsync(request, stop);
    }
}
