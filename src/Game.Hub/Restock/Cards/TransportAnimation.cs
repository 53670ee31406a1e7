using System.Numerics;
using Engine;

namespace PurchaseScene;

/// <summary>The little lorry on a route's card, with a clip for each state.</summary>
public sealed class TransportAnimation : Component
{
    private const float SetOffTime = 0.12f;
    private const float RollOutTime = 0.25f;

    /// <summary>How far a lorry rolls back before it sets off.</summary>
    private static readonly Vector3 runUp = new(-16, 0, 0);

    public void Play(PurchaseState state)
    {
        var figure = Get<Skeleton>()!;
        string clip = $"{state:D}";
        string? before = figure.Playing(0);
        if (before == clip)
            return;

        if (state == PurchaseState.Transport && before == $"{PurchaseState.Wait:D}")
            Object.Need("lorry").NudgePosition(runUp, SetOffTime, RollOutTime);

        figure.Play(0, clip, loop: state != PurchaseState.Finish2Wait);
    }
}
