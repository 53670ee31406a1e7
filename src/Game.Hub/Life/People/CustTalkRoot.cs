using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using static CustomerMessageBlock;

/// <summary>Holds the speech bubbles, and the lines of gossip by occasion.</summary>
public sealed class CustTalkRoot : Component
{
    private readonly Dictionary<CustMessageAction, List<string>> undealt = [];
    private readonly Dictionary<CustMessageAction, string> lastDealt = [];

    private ILookup<CustMessageAction, GossipInfo> Lines => field ??= SetMessage();

    /// <summary>
    /// Deals a line for the occasion; empty when it has none. None comes again before all others were dealt, so that guests who meet don't
    /// say the same.
    /// </summary>
    public string Draw(CustMessageAction occasion)
    {
        if (undealt.GetValueOrDefault(occasion) is not { Count: > 0 } lines)
            undealt[occasion] = lines = LinesNow(occasion);
        if (lines.Count == 0)
            return "";

        // The last line of one round isn't the first of the next.
        var others = lines.FindAll(line => line != lastDealt.GetValueOrDefault(occasion));
        string line = Function.AnyOf(others.Count > 0 ? others : lines);
        lines.Remove(line);
        lastDealt[occasion] = line;
        return line;
    }

    private static ILookup<CustMessageAction, GossipInfo> SetMessage() =>
        ProxyCollection.GetFacade().InstanceProxy<GossipDataProxy>().datas
            .Where(row => Cell.Number(row.action) > 0)
            .ToLookup(row => (CustMessageAction)Cell.Number(row.action));

    /// <summary>The lines that suit the shop as it is now.</summary>
    private List<string> LinesNow(CustMessageAction occasion) =>
        [.. Lines[occasion].Where(row => ShopUnlock.IsBetween(row.fromLevel, row.toLevel)).Select(row => row.Lines)];
}

/// <summary>Only logs that it ran; bubbles speak by themselves.</summary>
public sealed class CustomerSpeakingWord : BaseCommand
{
    public override void Execute(INotification notification) => Engine.Log.Info(nameof(CustomerSpeakingWord));
}
