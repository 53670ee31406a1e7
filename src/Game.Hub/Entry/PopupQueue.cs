using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using PopupDialogOrder = Davo3VScene.StartGameCommand.PopupDialogOrder;

namespace Davo3VScene;

/// <summary>
/// The popups that wait for a player who enters the hub. They open one after another in their order, each when the one before it is
/// closed. One that a guide explains comes last, and the guide follows it. While the player is busy elsewhere in the hub, the next popup
/// waits. When they leave the hub, the others stay closed.
/// </summary>
internal sealed class PopupQueue
{
    /// <summary>Seconds in which a player who has just started the game sees the cafe, before anything covers it.</summary>
    private const float FirstLook = 2.5f;

    /// <summary>Seconds without a touch after which a player who only looks on is offered a gift.</summary>
    private const float LookBeforeOffer = 30;

    private static readonly Dictionary<PopupDialogOrder, GuideType> guides = new()
    {
        [PopupDialogOrder.MenuDesign] = GuideType.FoodMenu,
        [PopupDialogOrder.Delivery] = GuideType.Takeout,
    };

    private readonly SortedDictionary<PopupDialogOrder, (string Form, object? Data)> popups = [];
    private PopupDialogOrder? guided;
    private bool hasLooked;

    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>Adds a popup. It replaces another one of the same place in the order.</summary>
    public void Add(PopupDialogOrder order, string form, object? data = null) => popups[order] = (form, data);

    /// <param name="isFromStart">Whether the player has just started the game, and wants to see the cafe first.</param>
    public IEnumerator OpenAll(bool isFromStart)
    {
        foreach (var (order, (form, _)) in popups.Where(queued => Forms.KnowsForm(queued.Value.Form)))
        {
            if (IsGuideDue(order))
            {
                guided = order;
                continue;
            }

            // Nothing waits for the offer.
            if (isFromStart && order == PopupDialogOrder.GiftTip)
            {
                VantorFunction.Instance.Run(OfferGift());
                continue;
            }

            if (isFromStart && order == PopupDialogOrder.SignIn)
                yield return LookAround();
            if (!Whereabouts.IsInHub)
                yield break;

            Open(order);
            while (Forms.HasUI(form))
                yield return CoroutineConst.waitForEndOfFrame;

            yield return Wait.While(() => Whereabouts.IsElsewhereInHub);
            if (!Whereabouts.IsInHub)
                yield break;
        }
    }

    /// <summary>Whether a guide of its own is due for a popup, or runs already.</summary>
    public static bool IsGuideDue(PopupDialogOrder order) => guides.TryGetValue(order, out var guide)
        && (GuideCommand.GetCurrentGuide() == guide || GuideCommand.CheckGuide(guide) != GuideType.None);

    /// <summary>
    /// Leaves the cafe to a player who has just started the game, until they have done what they begin there. Only the first call waits,
    /// and none does when a guide is about to lead them.
    /// </summary>
    public IEnumerator LookAround()
    {
        if (hasLooked || Davo3V4GuideCommand.IsGuideDue)
            yield break;

        hasLooked = true;
        yield return Wait.Seconds(FirstLook);
        yield return Wait.While(() => Whereabouts.IsOccupied);
    }

    /// <summary>
    /// Offers a gift once the player has only looked on for some time and no cat greets them any more. Whoever touches the cafe before that
    /// has begun something, and gets no offer until the next start.
    /// </summary>
    private IEnumerator OfferGift()
    {
        var world = World.Current;
        double idleSince = world.Time.Now;
        while (Whereabouts.IsInHub && world.Time.Now < idleSince + LookBeforeOffer)
        {
            yield return null;
            if (Whereabouts.IsOccupied)
                idleSince = world.Time.Now;
            else if (world.Input.IsDown || world.Input.IsPressed)
                yield break;
            else if (world.FindAny<CatCyc3D>() is { IsGreeting: true })
                idleSince = world.Time.Now;
        }

        // The player may have bought it meanwhile.
        var offer = (GiftTipInput)popups[PopupDialogOrder.GiftTip].Data!;
        if (Whereabouts.IsInHub && offer.tipSourceData is { } gift && PaidGifts.FindLeft(gift) != null)
            Open(PopupDialogOrder.GiftTip);
    }

    /// <summary>Opens the popup that a guide explains, if there is one, and starts the guide that is next.</summary>
    public void OpenGuided()
    {
        if (guided is { } last)
            Open(last);

        Facade.GetInstance().SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide);
    }

    public void Open(PopupDialogOrder order)
    {
        var (form, data) = popups[order];
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(form, data);
    }
}

/// <summary>Where a player is who has entered the hub, so that nothing opens over what they do.</summary>
internal static class Whereabouts
{
    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>Whether the hub is still open, if only behind something else. The player may have left it from a popup.</summary>
    public static bool IsInHub => Forms.HasUI(Define.UI.YardUI);

    /// <summary>Whether the player has gone on within the hub, as to a small game, to the street or to placing furniture.</summary>
    public static bool IsElsewhereInHub => Forms.GetForm(Define.UI.YardUI) is MainView { IsAtHome: false };

    /// <summary>Whether the player has opened something in the hub, or follows a guide.</summary>
    public static bool IsOccupied =>
        IsInHub && (Forms.FrontPopup != null || IsElsewhereInHub || GuideCommand.GetCurrentGuide() != GuideType.None);
}
