using System.Globalization;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>The last time that came from the server, and how long the machine had been running then.</summary>
[Serializable]
public class PhoneData
{
    /// <summary>In Unix seconds; empty before the first time.</summary>
    public string serverTimestamp = "";

    /// <summary>In spite of its name, the seconds that the machine had been running then.</summary>
    public string gameStartTime = "0";
}

/// <summary>The game's clock, which follows the server and not the machine's own time.</summary>
public class PhoneProxy() : FileDataProxy<PhoneData>(FILE_PATH)
{
    public const string FILE_PATH = "data/phone3D.json";

    /// <summary>Seconds that the machine has been running.</summary>
    internal static long Uptime => World.Current.Platform.Device.ElapsedRealtime / 1000;

    /// <summary>Sets the game's clock. Without a usable time, the last one from the server counts from now on.</summary>
    public void SyncTime(string? serverTime, bool autosave)
    {
        data ??= new PhoneData();
        if (KVX.TimeUtil.IsStamp(serverTime))
            data.serverTimestamp = serverTime!;

        if (data.serverTimestamp.Length == 0)
        {
            Log.Info("phoneData.serverTimestamp is empty");
            return;
        }

        data.gameStartTime = Uptime.ToString(CultureInfo.InvariantCulture);
        Log.Info("servertime:" + data.serverTimestamp);
        Log.Info("gameStartTime:" + data.gameStartTime);
        SaveIf(autosave);
    }
}
