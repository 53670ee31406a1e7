using System.Collections.Specialized;
using System.Net;
using System.Web;
using Engine;
using KVX;
using LocalServer;
using QVFW;

namespace Game.Tests.Hall;

/// <summary>
/// A player who has logged in, has the hall's saves, and has left the hub for a small scene by the hall's loading screen.
/// </summary>
internal sealed class HallStage : IDisposable
{
    public const string Hall = "CafeCorner";

    private readonly EditedServer server;
    private readonly Line line;
    private readonly ManualClock serverClock = new();

    public HallStage(bool isOnline)
    {
        var files = new MemoryPlayerFiles();
        server = new EditedServer(new GameServer(GameContent.Index, files, serverClock));
        line = new Line { InnerHandler = server };
        Player = new LoginStage(files, isOnline, line);
        SysConfig.GuideOn = false;
        Player.AgreeAndEnter();
        Records.LoadPlayerData();
        Records.LoadUserFriendsData();
        Records.LoadZodiziMatchData();
        Records.LoadPlayerPetShopData();
        Records.LoadCaches();
        DialogManager.Instance.StartLoadProgress(Hall, loading => loading.SwitchScene(), 0.5f);
        World.Advance(1);
    }

    public static ResourceManager Records => ResourceManager.Instance;

    public LoginStage Player { get; }

    public World World => Player.World;

    public bool IsServerDown { set => line.IsDown = value; }

    /// <summary>The pages of the server that were asked, and what they were told.</summary>
    public List<(string Page, string Data)> Asked => line.Asked;

    /// <summary>What pages answer in the server's place.</summary>
    public Dictionary<string, string> Answers => server.Replacements;

    /// <summary>Pages whose answer never comes.</summary>
    public HashSet<string> Silent => server.Silent;

    public bool ShowsLoadingScreen => World.Find("LoaderCanvas") is { Active: true };

    /// <summary>Lets time go by at once, for the player and the server.</summary>
    public void Pass(double seconds)
    {
        serverClock.Pass(seconds);
        ((ManualClock)World.Time.Host).Pass(seconds);
    }

    public void Dispose() => Player.Dispose();

    private sealed class Line : DelegatingHandler
    {
        public bool IsDown { get; set; }

        public List<(string Page, string Data)> Asked { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            if (IsDown)
                return new(HttpStatusCode.InternalServerError) { Content = new StringContent("") };

            var form = await Read(request.Content, stop);
            Asked.Add(
                (Path.GetFileNameWithoutExtension(request.RequestUri!.AbsolutePath), Common.Radozu64Decode(form["jlink"] ?? "") ?? ""));
            return await base.SendAsync(request, stop);
        }

        // Long values go out as parts.
        private static async Task<NameValueCollection> Read(HttpContent? content, CancellationToken stop)
        {
            if (content is not MultipartFormDataContent parts)
            {
                return HttpUtility.ParseQueryString(content == null ? "" : await content.ReadAsStringAsync(stop));
            }

            var form = new NameValueCollection();
            foreach (var part in parts)
                form[part.Headers.ContentDisposition!.Name!.Trim('"')] = await part.ReadAsStringAsync(stop);

            return form;
        }
    }
}
