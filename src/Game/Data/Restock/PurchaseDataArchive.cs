using QVFW;

namespace PurchaseScene;

public enum UnLockState
{
    None = 0,
    Lock = 1,
    UnLock = 2,
}

public enum PurchaseState
{
    None = 0,
    Wait = 1,
    Transport = 2,
    Finish = 3,

    /// <summary>The lorry is being unloaded. Only shown, never saved.</summary>
    Finish2Wait = 4,
}

/// <summary>A saved route.</summary>
[Serializable]
public class PurchaseTimeInfo
{
    public string cardId = "";
    public int starTimeStamp; // when the lorry left; 0 once it is back, negative while the route is idle
    public UnLockState unLockState = UnLockState.Lock;
    public PurchaseState purchaseState;
}

[Serializable]
public class PurchaseDataArchive : BaseData
{
    public List<PurchaseTimeInfo> purchaseTimeInfoList = [];
    public int playTimes; // advert hurries on the day of the last one
    public string dayTimestamp = "";
}
