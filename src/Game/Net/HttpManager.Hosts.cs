using System.Globalization;
using Engine;
using KVX;
using QVFW;

/// <summary>
/// The server's host. Each run draws one from a list of equal hosts, which the server keeps up to date. A file in the player's folder can
/// name another one, for tests.
/// </summary>
public sealed partial class HttpManager
{
    private const string HostListFile = "/logfix.txt";
    private const string OverrideFile = "/testurl.txt";

    private static readonly PerWorld<bool> isHostKnown = new(() => false);
    private static readonly PerWorld<string> currentHost = new(() => NetSettings.Current.Hosts.GetValueOrDefault("R0", ""));

    public static bool HostLoaded
    {
        get => isHostKnown.Value;
        set => isHostKnown.Value = value;
    }

    public static string PRI_URL_ZODIZI_HOST
    {
        get => currentHost.Value;
        set => currentHost.Value = value;
    }

    public static string URL_ZODIZI_HOST
    {
        get
        {
            if (!HostLoaded)
                ChooseHost();

            return PRI_URL_ZODIZI_HOST;
        }
    }

    public static string URL_ZODIZI_SERVER => URL_ZODIZI_HOST + "index.php/";

    public static string ZodiziServer => URL_ZODIZI_SERVER;

    public void Request_HostkeyData(
        string sHost, string pData, HttpUtil.CallNetScucess? successCallback, HttpUtil.CallNetError? errorCallback) =>
        HttpUtil.ZadiduZido(sHost + "index/Doevent/getHostkey.html", pData, successCallback, errorCallback);

    private static void ChooseHost()
    {
        HostLoaded = true;
        string named = ReadFile(OverrideFile);
        if (IsAddress(named))
        {
            PRI_URL_ZODIZI_HOST = named;
            return;
        }

        int draw = new Random(World.Current.Time.Date.Millisecond).Next(10);
        var list = ReadHostList();
        PRI_URL_ZODIZI_HOST = list["R" + draw] is { Kind: JsonKind.Text } host && IsAddress(host.AsText())
            ? host.AsText()
            : NetSettings.Current.FallbackHost;
        string asked = string.Create(CultureInfo.InvariantCulture, $"uid=1001{draw}");
        Instance.Request_HostkeyData(URL_ZODIZI_SERVER, asked, text => KeepHostList(text, list["V0"]), Log.Error);
    }

    private static bool IsAddress(string text) => text.Contains("http", StringComparison.Ordinal);

    /// <summary>A damaged file counts as an empty one.</summary>
    private static string ReadFile(string name)
    {
        try
        {
            return ZRK_Files.Read(name);
        }
        catch (InvalidDataException damage)
        {
            Log.Warn($"{name} can't be used: {damage.Message}");
            return "";
        }
    }

    private static JsonTree ReadHostList()
    {
        if (ReadFile(HostListFile) is ['{', ..] text && TryRead<JsonTree>(text, out var list))
            return list!;

        string builtIn = ObjectJson.Write(NetSettings.Current.Hosts);
        ZRK_Files.Write(HostListFile, builtIn);
        return ObjectJson.ReadTree(builtIn);
    }

    /// <summary>A new list counts from the next run on.</summary>
    private static void KeepHostList(string? text, JsonTree? version)
    {
        if (TryRead<JsonTree>(text, out var list) && list?["V0"] is { } newer && newer.ToString() != version?.ToString())
            ZRK_Files.Write(HostListFile, text!);
    }
}
