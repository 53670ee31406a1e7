using Engine;
using Gloabal;
using KVX;
using QVFW;
using static CustomerMessageBlock;

/// <summary>Holds the speech bubbles, and the lines of gossip by occasion.</summary>
public sealed class CustTalkRoot : Component
{
    private ILookup<CustMessageAction, string> Lines => field ??= SetMessage();

    /// <summary>Any line for the occasion; empty when it has none.</summary>
    public string Draw(CustMessageAction occasion) => Lines[occasion].ToList() is { Count: > 0 } lines ? Function.AnyOf(lines)! : "";

    private static ILookup<CustMessageAction, string> SetMessage() => ProxyCollection.GetFacade().InstanceProxy<GossipDataProxy>().datas
        .Where(row => Cell.Number(row.action) > 0)
        .ToLookup(row => (CustMessageAction)Cell.Number(row.action), row => row.Lines);
}

/// <summary>Only logs that it ran; bubbles speak by themselves.</summary>
public sealed class CustomerSpeakingWord : BaseCommand
{
    public override void Execute(INotification notification) => Engine.Log.Info(nameof(CustomerSpeakingWord));
}
