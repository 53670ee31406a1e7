using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>Notices of what tasks have unlocked, and the publisher's statistics of tasks.</summary>
public static partial class Task
{
    private static readonly PerPlayer<Queue<string>> unlockReachQueue = new(() => []);
    private static UIManager Forms => UIManager.GetInstance();

    private static Queue<string> _unlockReachQueue => unlockReachQueue.Value;
}
