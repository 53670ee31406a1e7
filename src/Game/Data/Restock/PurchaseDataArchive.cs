using QVFW;

namespace PurchaseScene;

/// <summary>A saved route.</summary>
[Serializable]
public class PurchaseTimeInfo
{
    /// <summary>The ticket that was spent on the trip; empty while the route is idle.</summary>
    public string cardId = "";

    public long starTimeStamp; // when the lorry left; 0 once it is back, negative while the route is idle
    public UnLockState unLockState = UnLockState.Lock;
    public PurchaseState purchaseState;
}

[Serializable]
public class PurchaseDataArchive : BaseData
{
    public List<PurchaseTimeInfo> purchaseTimeInfoList = [];
    public int playTimes; // advert hurries on the day of the last one

    /// <summary>Seconds as a text: when an advert last hurried a lorry.</summary>
    public string dayTimestamp = "";
}
