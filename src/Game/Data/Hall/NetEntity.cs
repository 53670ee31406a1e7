/// <summary>The codes, requests and answers of the link between the hall and its server.</summary>
public static partial class NetEntity
{
    public static readonly IReadOnlyDictionary<NetResultEnum, string> NET_ERROR_DESCRIPTION = new Dictionary<NetResultEnum, string>
    {
        [NetResultEnum.Error_Net] = "网络错误",
        [NetResultEnum.Error_Net_Timeout] = "网络超时",
    };

    public enum NetResultEnum
    {
        Error_Net_Timeout = -2,
        Error_Net = -1,
        Success = 1,
        Error = 2,
    }

    public enum Operate : byte
    {
        Default = 0,
        Registry = 1,
        Login = 2,
        TickTime_Power = 3,
        TickTime_Yard = 4,
        GetGameRule = 5,
        SyncServerTime = 6,
        STORE = 7,
        SCENE = 8,
        PlayGame = 9,
        Client_Kill = 10,
        GetBackUpdateRecord = 12,
    }

    public static class SubOperate
    {
        public enum Method : byte
        {
            Get = 1,
            Set = 2,
        }

        public enum Store : byte
        {
            Player_SyncOwnedCatFood = 0,
        }

        public enum Scene : byte
        {
            Yard = 0,
            Yard_AddTickTime = 1,
            Yard_CorrectTimestamp = 2,
            Purchase_Buy = 3,
        }

        public enum Game : byte
        {
            EnterLevel = 1,
            WinLevel = 2,
            FailedLevel = 3,
        }
    }

    /// <summary>Says in each request who sends it.</summary>
    [Serializable]
    public struct Verify
    {
        public string? userId;
    }

    /// <summary>
    /// The server's time, and the seconds that the game had counted by then. In an answer, these are the seconds since the time that the
    /// request has named.
    /// </summary>
    [Serializable]
    public struct TickTimeBean
    {
        public string? timestamp;
        public int tickTime;
    }

    [Serializable]
    public struct ClientKillBean
    {
        public string? version;
    }

    [Serializable]
    public struct ClientKillResult
    {
        public int code;
    }

    /// <summary>An answer, or the error that came in its place.</summary>
    [Serializable]
    public struct NetResult
    {
        public NetResultEnum result;
        public string? message;
        public string? jsonData;
    }
}
