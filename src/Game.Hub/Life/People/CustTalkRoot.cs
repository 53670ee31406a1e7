using Engine;
using Gloabal;
using KVX;
using QVFW;
using static CustomerMessageBlock;

/// <summary>Holds the speech bubbles, and the lines of gossip by occasion.</summary>
public sealed class CustTalkRoot : Component
{
    private readonly Dictionary<CustMessageAction, List<string>> undealt = [];

    private ILookup<CustMessageAction, string> Lines => field ??= SetMessage();

    /// <summary>
    /// Deals a line for the occasion; empty when it has none. None comes again before all others were dealt, so that guests who meet don't
    /// say the same.
    /// </summary>
    public string Draw(CustMessageAction occasion)
    {
        if (undealt.GetValueOrDefault(occasion) is not { Count: > 0 } lines)
            undealt[occasion] = lines = [.. Lines[occasion]];
        if (lines.Count == 0)
            return "";

        string line = Function.AnyOf(lines);
        lines.Remove(line);
        return line;
    }

    private static ILookup<CustMessageAction, string> SetMessage() => ProxyCollection.GetFacade().InstanceProxy<GossipDataProxy>().datas
        .Where(row => Cell.Number(row.action) > 0)
        .ToLookup(row => (CustMessageAction)Cell.Number(row.action), row => row.Lines);
}

/// <summary>Only logs that it ran; bubbles speak by themselves.</summary>
public sealed class CustomerSpeakingWord : BaseCommand
{
    public override void Execute(INotification notification) => Engine.Log.Info(nameof(CustomerSpeakingWord));
}
