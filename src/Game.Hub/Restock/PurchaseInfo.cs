using QVFW;

namespace PurchaseScene;

/// <summary>A route as the main form shows it.</summary>
public sealed class PurchaseInfo
{
    /// <summary>The ticket with which the lorry has left; "" while the route is idle.</summary>
    public string cardId = "";

    public UnLockState unLockState = UnLockState.Lock;

    /// <summary>The level that the shop needs before the route can be opened.</summary>
    public int unLockLevel;

    /// <summary>What opening the route costs, in gold.</summary>
    public int unLockPrice;

    public PurchaseState purchaseState;

    /// <summary>When the lorry has left, in Unix seconds; 0 once it is back, negative while the route is idle.</summary>
    public long starTimeStamp;

    /// <summary>Seconds that the lorry is away.</summary>
    public int totalTime;

    public int SecondsLeft => Math.Max(0, totalTime - Rule.GetTime(starTimeStamp));

    /// <summary>Joins a saved route with its rows in the tables.</summary>
    public static PurchaseInfo Of(int index)
    {
        var row = Rule.Routes[index];
        var saved = PurchaseDataArchiveProxy.Instance.GetPurchaseTimeInfo(index) ?? new();
        return new()
        {
            cardId = saved.cardId,
            unLockState = saved.unLockState,
            unLockLevel = Cell.Number(row.unlockLevel),
            unLockPrice = Cell.Number(row.price),
            purchaseState = saved.purchaseState,
            starTimeStamp = saved.starTimeStamp,
            totalTime = Rule.CardOf(saved.cardId)?.time ?? 0,
        };
    }
}

public sealed class TicketInfo(string id, int owned, string droppedWord = Rule.CouponWord) : TicketFace(id, droppedWord)
{
    /// <summary>How many of this ticket the player has.</summary>
    public int count = owned;
}

public sealed class PurchaseData
{
    public List<PurchaseInfo> purchaseInfoList = [];
    public List<TicketInfo> ticketInfoList = [];
}
