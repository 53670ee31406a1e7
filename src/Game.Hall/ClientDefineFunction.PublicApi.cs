using static ClientDefine.Store;

public static partial class ClientDefineFunction
{
    [PublicAPI]
    public static void DeleteOnlineTimeStatistics(Time? record, string key, bool autosave)
    {
        if (record?.onlineCountList.RemoveAll(counter => counter.timestamp == key) > 0 && autosave)
            Records.SaveTimeData();
    }
}
