using QVFW;

namespace Gloabal;

/// <summary>Receives the messages of an earlier way to buy, and does nothing.</summary>
[PublicAPI]
public sealed class RMBPurchaseCommand : BaseCommand;
