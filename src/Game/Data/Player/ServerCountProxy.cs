using QVFW;

namespace Gloabal;

/// <summary>How often each server was asked.</summary>
[Serializable]
public class ServerCountData
{
    public List<ServerAddressCount> dataList = [];
}

/// <summary>Counts the calls to each of the servers.</summary>
public partial class ServerCountProxy() : FileDataProxy<ServerCountData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ServerCount.json";
}
