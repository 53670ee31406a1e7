using Engine;
using QVFW;

public static partial class AppInfo
{
    private const int NoWifi = 0;
    private const int UnknownWifi = 3;

    [PublicAPI]
    public static string GetAppVersionCode() => Noted("versionCode", Device.VersionCode);

    /// <summary>Doesn't look at the network: 3 for unknown where saves are protected, else 0 for none.</summary>
    [PublicAPI]
    public static int GetWifiStatus() => SysConfig.EnableEncrypt ? UnknownWifi : NoWifi;

    /// <summary>Milliseconds since the machine was started.</summary>
    [PublicAPI]
    public static long GetElapsedRealtime() => Device.ElapsedRealtime;
}
