using ClientDefine;
using Engine;

public static partial class NetEntity
{
    [PublicAPI]
    [Serializable]
    public struct RegistryBean
    {
        public string? code;
    }

    [PublicAPI]
    [Serializable]
    public struct LoginBean
    {
        public string? username;
        public string? password;
        public int type;
    }

    [PublicAPI]
    [Serializable]
    public struct LoginResult
    {
        public string? userId;
        public string? registryTimestamp;
    }

    [PublicAPI]
    [Serializable]
    public struct YardAddTickTimeBean
    {
        public string? timestamp;
        public int tickTime;
        public int addTime;
    }

    [PublicAPI]
    [Serializable]
    public struct YardTimestampBean
    {
        public string? serverStamp;
        public string? localStamp;
    }

    [PublicAPI]
    [Serializable]
    public struct PlayerOwnedCatFoodBean
    {
        public List<Store.CatFoodOwnedInfo>? ownedCatFood;
    }

    [PublicAPI]
    [Serializable]
    public struct Game_Level
    {
        public string? level;
        public string? userId;
        public int totalZodizi;
    }

    [PublicAPI]
    [Serializable]
    public struct Game_LevelWin
    {
        public string? level;
        public string? userId;
        public string? timeSecond;
    }

    [PublicAPI]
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

    [PublicAPI]
    [Serializable]
    public struct PurchaseBuyBean
    {
        public string? id;
        public int num;
        public List<ClientDefine.Store.GoodsOwnedInfo>? ownedGoods;
    }

    [PublicAPI]
    [Serializable]
    public struct PurchaseBuyResult
    {
        public string? id;
        public int num;
        public int totalmoney;
    }

    [PublicAPI]
    [Serializable]
    public struct LoginBindBean
    {
        public string? token;
        public string? username;
        public string? password;
    }

    /// <summary>Has the server work out one of the game's rules.</summary>
    [PublicAPI]
    [Serializable]
    public struct ServerGameRuleBean
    {
        public int ruleId; // KVX.ServerRule.RuleEnum
        public string? param1;
        public string? param2;
        public string? param3;
        public string? param4;
    }

    [PublicAPI]
    [Serializable]
    public struct ServerGameRuleResult
    {
        public string? ruleResulet;
    }

    [PublicAPI]
    [Serializable]
    public struct ModifyLocalDocument
    {
        public string? userId;
    }

    [PublicAPI]
    [Serializable]
    public struct OptionRecordResult
    {
        public List<OptionModel>? optionList;
    }

    /// <summary>A change that the server asks for in a save file.</summary>
    [PublicAPI]
    [Serializable]
    public struct OptionModel
    {
        public string? OpName;
        public string? OpKey;
        public string? OpValue;
        public int OpType; // 1 adds, anything else sets
    }

    /// <summary>An unsigned answer; a result of 1 is a success.</summary>
    [PublicAPI]
    [Serializable]
    public class NetBean
    {
        public int result;
        public string? message;
        public JsonTree? data;
    }
}
