namespace Gloabal;

public partial class ServerCountProxy
{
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
