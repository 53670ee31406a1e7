using QVFW;

namespace Gloabal;

/// <summary>How often each server was asked.</summary>
[Serializable]
public class ServerCountData
{
    public List<ServerAddressCount> dataList = [];
}

/// <summary>Counts the calls to each of the servers.</summary>
public class ServerCountProxy() : FileDataProxy<ServerCountData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ServerCount.json";

    [PublicAPI]
    public void Record(string address, string param)
    {
        if (data is not { } counts)
            return;

        var server = counts.dataList.Find(known => known.id == address);
        if (server == null)
            counts.dataList.Add(server = new ServerAddressCount { id = address, param = param });

        server.count++;
        Save();
    }
}
