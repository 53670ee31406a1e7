using KVX.Rule;

namespace Davo3VScene;

/// <summary>
/// Lets the cats at work earn hearts while the cafe is open. Every now and then one of those in sight shows in a bubble what it has, and
/// the player fetches it.
/// </summary>
public sealed class CatEarnings(CatCyc3D director)
{
    private const float Minute = 60;

    /// <summary>Seconds between two bubbles, so that fetching them stays a pleasure.</summary>
    private const float Pause = 18;

    /// <summary>The same while the player has come for hearts, and for how many seconds that holds.</summary>
    private const float ShortPause = 5, Eagerness = 60;

    /// <summary>Seconds until cats are looked for again when none could show hearts.</summary>
    private const float SecondTry = 1;

    /// <summary>Seconds that a cat sits there with its hearts. Then it goes on, and takes them along.</summary>
    private const float Patience = 30;

    /// <summary>More bubbles at a time would hide the cafe.</summary>
    private const int MostBubbles = 3;

    private float sinceEarned;
    private float sinceShown = Pause;

    /// <summary>Whoever comes back to the cafe finds soon what the cats have kept meanwhile.</summary>
    private float sinceAsked;

    /// <summary>
    /// Lets a cat show its hearts now, wherever it sits, and returns it. One of the cafe comes first, then one of the yard; one that walks
    /// sits down for it. Null while the player has fetched them all. Others follow soon.
    /// </summary>
    public YardCat3D? Offer()
    {
        sinceAsked = 0;
        return OfferOf([.. director.Cats.Where(cat => !cat.IsInYard)]) ?? OfferOf([.. director.Cats.Where(cat => cat.IsInYard)]);
    }

    private YardCat3D? OfferOf(List<YardCat3D> cats)
    {
        if ((cats.Find(cat => cat.IsOffering) ?? ShowOneOf(cats)) is { } offering)
            return offering;

        var stroller = cats.Where(cat => cat is { IsStrollState: true, Bubbles.IsInviting: false } && CatHearts.KeptBy(cat.catID) > 0)
            .MaxBy(cat => CatHearts.KeptBy(cat.catID));
        stroller?.SitAndStroll(Patience);
        sinceShown = Pause;
        return stroller;
    }

    internal void Tick(float seconds)
    {
        if (director.IsCleared || director.IsGuiding)
            return;

        sinceEarned += seconds;
        if (sinceEarned >= Minute)
        {
            sinceEarned -= Minute;
            Earn();
        }

        sinceShown += seconds;
        sinceAsked += seconds;
        float pause = sinceAsked < Eagerness ? ShortPause : Pause;
        if (sinceShown >= pause)
            sinceShown = TryShow() ? 0 : pause - SecondTry;
    }

    private void Earn()
    {
        var earners = director.ListEarners();
        long share = CatHearts.ShareOf(Math.Max(1, earners.Count));
        if (earners.TrueForAll(cat => CatHearts.HasEnough(cat.catID, share)))
            return;

        // The cats get twice of what is put into the cafe.
        CalculateIncome.UpdateEarningsStampTime3([0, ((share * earners.Count) + 1) / 2]);
        earners.ForEach(cat => cat.Bubbles.HeartAdd(CatHearts.OwnPart(cat.catID, share), show: false, update: true));
    }

    private bool TryShow()
    {
        var inSight = director.Cats.Where(CatBubblePlacer.IsInSight).ToList();
        return inSight.Count(cat => cat.Bubbles.Heartobj != null) < MostBubbles && ShowOneOf(inSight) != null;
    }

    /// <summary>
    /// Chooses the cat that has the most. One that has something to say comes last, or its hearts would take the taps meant for its word.
    /// </summary>
    private static YardCat3D? ShowOneOf(List<YardCat3D> cats)
    {
        var chosen = cats
            .Where(cat => cat is { CanOffer: true, IsOffering: false, Bubbles.IsInviting: false } && CatHearts.KeptBy(cat.catID) > 0)
            .OrderBy(cat => cat.HasWord).ThenByDescending(cat => CatHearts.KeptBy(cat.catID)).FirstOrDefault();
        chosen?.Bubbles.ShowStoredHearts();
        if (chosen is not { IsOffering: true })
            return null;

        if (chosen.IsStrollState)
            chosen.SitAndStroll(Patience);

        return chosen;
    }
}
