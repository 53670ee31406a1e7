using Dialog3D;
using Engine;
using KVX.Rule;
using Zodizi;

namespace Davo3VScene;

/// <summary>What the goods shop and the exchange have in common: they draw new offers each day, and sooner for a price.</summary>
public abstract class StallMediator<TView> : BaseDialogMediator<TView> where TView : class
{
    protected readonly TimerTool timer = new();

    /// <summary>When the next day's offers come.</summary>
    protected long refreshAt { get; private set; }

    protected abstract OfferAdapter Offers { get; }

    /// <summary>The command that draws new offers: with true those of a new day, with false others for a price.</summary>
    protected abstract string RefreshCommand { get; }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    /// <summary>A gift pack that was bought above the shop may hold what the shop still offers.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what))
            Offers.ShowOwned();
    }

    /// <summary>Sets when the next day's offers come. On the stroke of midnight those of the new day are still due.</summary>
    protected void RefreshAtMidnight() => refreshAt = Time.EndOfDay;

    /// <summary>In the first second of a day nobody pays, as the new day's goods are about to come for free.</summary>
    /// <param name="price">Of the next redraw.</param>
    protected void Redraw(Button button, long price) => TurningPrice.Of(button).Pay(price, () =>
    {
        if (Time.current < refreshAt)
            SendCommand(RefreshCommand, false);
    });
}
