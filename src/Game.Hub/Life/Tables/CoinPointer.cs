using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>
/// A hand that shows a player who looks for coins where some lie. It begins near the middle of the screen, and goes on to the next pile
/// until the player has taken all. It also goes once the player has the gold that was wanted, has spent some, or turns to other things.
/// </summary>
internal sealed class CoinPointer(Func<IEnumerable<CoinPile>> piles)
{
    /// <summary>Seconds for which the hand waits for a player who takes nothing.</summary>
    private const float Lasting = 30;

    /// <summary>The x of the camera near which coins are looked for; null while nobody looks for any.</summary>
    private float? near;

    private CoinPile? chosen;

    /// <summary>The gold that the player is to own in the end; 0 where that isn't known.</summary>
    private long wanted;

    /// <summary>The gold that the player owned a moment ago.</summary>
    private long owned;

    /// <summary>For how long the hand has pointed since the player last took coins.</summary>
    private float shownFor;

    public bool IsPointing => chosen.Alive() is { IsPointedAt: true };

    private static long Gold => ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);

    private bool HasEnough => wanted > 0 && Gold >= wanted;

    /// <summary>Points at the nearest pile. While none lie there, <see cref="Tick"/> waits for the next guest's.</summary>
    /// <returns>The pile that the hand points at now.</returns>
    public CoinPile? Begin(float x, long wantedGold)
    {
        wanted = wantedGold;
        owned = Gold;
        return PointNear(x);
    }

    private CoinPile? PointNear(float x)
    {
        near = x;
        if (IsPointing)
            return chosen;

        // Tables in front come last in their row, as the chat may cover a hand there.
        const float Row = 4;
        shownFor = 0;
        chosen = piles().Where(pile => pile is { IsCollectable: true, CoinCountNum: > 0 })
            .MinBy(pile => (MathF.Round(MathF.Abs(pile.Object.Position.X - x) / Row), -pile.Object.Position.Z));
        chosen?.IsPointedAt = true;
        return chosen;
    }

    public void Tick(float seconds)
    {
        if (near == null)
            return;

        if (IsPointing)
            shownFor += seconds;

        bool hasSpent = Gold < owned;
        owned = Gold;
        if (hasSpent || HasEnough || shownFor > Lasting)
            End();
        else
            PointNear(near.Value);
    }

    /// <summary>Goes on to the next pile after the player has taken one, and brings the camera along.</summary>
    public void GoOn()
    {
        if (near == null)
            return;

        chosen.Alive()?.IsPointedAt = false;
        var eye = MainView.sceneViewHolder.camera3D!.Object;
        if (HasEnough || PointNear(eye.Position.X) is not { } next)
            near = null;
        else if (!CafeTables.IsInSight(next, eye.Position.X))
            eye.Get<DragCameraScript>()?.GlideTo(next.Object.Position.X);
    }

    /// <summary>Nobody looks for coins any more.</summary>
    public void End()
    {
        near = null;
        chosen.Alive()?.IsPointedAt = false;
    }
}
