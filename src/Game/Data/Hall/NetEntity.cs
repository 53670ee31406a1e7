using ClientDefine;
using Engine;

/// <summary>The codes, requests and answers of the link between the hall and its server.</summary>
public static class NetEntity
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

    [Serializable]
    public struct RegistryBean
    {
        public string? code;
    }

    [Serializable]
    public struct LoginBean
    {
        public string? username;
        public string? password;
        public int type;
    }

    [Serializable]
    public struct LoginResult
    {
        public string? userId;
        public string? registryTimestamp;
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
    public struct YardAddTickTimeBean
    {
        public string? timestamp;
        public int tickTime;
        public int addTime;
    }

    [Serializable]
    public struct YardTimestampBean
    {
        public string? serverStamp;
        public string? localStamp;
    }

    [Serializable]
    public struct PlayerOwnedCatFoodBean
    {
        public List<Store.CatFoodOwnedInfo>? ownedCatFood;
    }

    [Serializable]
    public struct Game_Level
    {
        public string? level;
        public string? userId;
        public int totalZodizi;
    }

    [Serializable]
    public struct Game_LevelWin
    {
        public string? level;
        public string? userId;
        public string? timeSecond;
    }

    [Serializable]
    public struct Game_LevelFailed
    {
        public string? level;
        public string? userId;
        public int visitorOrder;
        public string? failedZodizi;
        public int failedZodiziLevel;
        public int failedInfo;
    }

    [Serializable]
    public struct PurchaseBuyBean
    {
        public string? id;
        public int num;
        public List<ClientDefine.Store.GoodsOwnedInfo>? ownedGoods;
    }

    [Serializable]
    public struct PurchaseBuyResult
    {
        public string? id;
        public int num;
        public int totalmoney;
    }

    [Serializable]
    public struct LoginBindBean
    {
        public string? token;
        public string? username;
        public string? password;
    }

    /// <summary>Has the server work out one of the game's rules.</summary>
    [Serializable]
    public struct ServerGameRuleBean
    {
        public int ruleId; // KVX.ServerRule.RuleEnum
        public string? param1;
        public string? param2;
        public string? param3;
        public string? param4;
    }

    [Serializable]
    public struct ServerGameRuleResult
    {
        public string? ruleResulet;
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

    [Serializable]
    public struct ModifyLocalDocument
    {
        public string? userId;
    }

    [Serializable]
    public struct OptionRecordResult
    {
        public List<OptionModel>? optionList;
    }

    /// <summary>A change that the server asks for in a save file.</summary>
    [Serializable]
    public struct OptionModel
    {
        public string? OpName;
        public string? OpKey;
        public string? OpValue;
        public int OpType; // 1 adds, anything else sets
    }

    /// <summary>An unsigned answer; a result of 1 is a success.</summary>
    [Serializable]
    public class NetBean
    {
        public int result;
        public string? message;
        public JsonTree? data;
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
