using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using static CustomerMessageBlock;

/// <summary>Holds the speech bubbles, and the lines of gossip by occasion.</summary>
public sealed class CustTalkRoot : Component
{
    private ILookup<CustMessageAction, GossipInfo> Lines => field ??= SetMessage();

    /// <summary>Any line for the occasion that suits the shop; empty when it has none.</summary>
    public string Draw(CustMessageAction occasion)
    {
        var lines = Lines[occasion].Where(SuitsShop).ToList();
        return lines.Count == 0 ? "" : Function.AnyOf(lines).Lines;
    }

    private static ILookup<CustMessageAction, GossipInfo> SetMessage() =>
        ProxyCollection.GetFacade().InstanceProxy<GossipDataProxy>().datas
            .Where(row => Cell.Number(row.action) > 0)
            .ToLookup(row => (CustMessageAction)Cell.Number(row.action));

    private static bool SuitsShop(GossipInfo line) => ShopUnlock.IsBetween(line.fromLevel, line.toLevel);
}

/// <summary>Only logs that it ran; bubbles speak by themselves.</summary>
[PublicAPI]
public sealed class CustomerSpeakingWord : BaseCommand
{
    public override void Execute(INotification notification) => Engine.Log.Info(nameof(CustomerSpeakingWord));
}
