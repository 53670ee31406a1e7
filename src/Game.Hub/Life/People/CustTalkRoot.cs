using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using static CustomerMessageBlock;

/// <summary>Holds the speech bubbles, and the lines of gossip by occasion.</summary>
public sealed class CustTalkRoot : Component
{
    private readonly HashSet<GossipInfo> dealt = [];
    private readonly Dictionary<CustMessageAction, GossipInfo> lastDealt = [];

    private ILookup<CustMessageAction, GossipInfo> Lines => field ??= SetMessage();

    /// <summary>
    /// Deals a line for the occasion; empty when it has none. None comes again before all others were dealt, so that guests who meet don't
    /// say the same. When the shop grows, its new lines join the round at once: guests speak of what was just built.
    /// </summary>
    public string Draw(CustMessageAction occasion)
    {
        var lines = Lines[occasion].Where(SuitsShop).ToList();
        if (lines.Count == 0)
            return "";

        if (lines.TrueForAll(dealt.Contains))
            dealt.ExceptWith(lines);

        // The last line of one round isn't the first of the next.
        var left = lines.FindAll(line => !dealt.Contains(line));
        var others = left.FindAll(line => line != lastDealt.GetValueOrDefault(occasion));
        var line = Function.AnyOf(others.Count > 0 ? others : left);
        dealt.Add(line);
        lastDealt[occasion] = line;
        return line.Lines;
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
