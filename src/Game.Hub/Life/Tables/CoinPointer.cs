using Engine;

namespace Davo3VScene;

/// <summary>
/// A hand that shows a player who looks for coins where some lie. It begins near the middle of the screen, and goes on to the next pile
/// until the player has taken all.
/// </summary>
internal sealed class CoinPointer(Func<IEnumerable<CoinPile>> piles)
{
    /// <summary>The x of the camera near which coins are looked for; null while nobody looks for any.</summary>
    private float? near;

    private CoinPile? chosen;

    public bool IsPointing => chosen.Alive() is { IsPointedAt: true };

    /// <summary>Points at the nearest pile. While none lie there, <see cref="Tick"/> waits for the next guest's.</summary>
    /// <returns>The pile that the hand points at now.</returns>
    public CoinPile? Begin(float x)
    {
        near = x;
        if (IsPointing)
            return chosen;

        // Tables in front come last in their row, as the chat may cover a hand there.
        const float Row = 4;
        chosen = piles().Where(pile => pile is { IsCollectable: true, CoinCountNum: > 0 })
            .MinBy(pile => (MathF.Round(MathF.Abs(pile.Object.Position.X - x) / Row), -pile.Object.Position.Z));
        chosen?.IsPointedAt = true;
        return chosen;
    }

    public void Tick()
    {
        if (near != null)
            Begin(near.Value);
    }

    /// <summary>Goes on to the next pile after the player has taken one, and brings the camera along.</summary>
    public void GoOn()
    {
        if (near == null)
            return;

        chosen.Alive()?.IsPointedAt = false;
        var eye = MainView.sceneViewHolder.camera3D!.Object;
        if (Begin(eye.Position.X) is not { } next)
            near = null;
        else if (!CafeTables.IsInSight(next, eye.Position.X))
            eye.Get<DragCameraScript>()?.GlideTo(next.Object.Position.X);
    }
}
