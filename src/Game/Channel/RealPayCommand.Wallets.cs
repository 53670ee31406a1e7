using System.Text;
using ChannelIF;
using Dialog3D;
using Engine;
using KVX;
using QVFW;

namespace Gloabal;

/// <summary>Payments by wallet: the game's server prepares the order, then WeChat or Alipay takes the payment.</summary>
public sealed partial class RealPayCommand
{
}

/// <summary>Receives the messages of an earlier way to buy, and does nothing.</summary>
public sealed class RMBPurchaseCommand : BaseCommand;
