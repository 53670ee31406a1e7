using System.Collections;
using System.Numerics;
using Engine;
using static PlayGameResourceAsset;

// The order's ticket at the register, and the card that rises over it.
public sealed partial class AccountController
{
    private const string CardTag = "CookingTip";
    private const float TicketStart = 10, TicketRise = 100;

    /// <param name="type">Is not used: the ticket is printed again when a level is continued.</param>
    public void TicketShow(CookingTipInfo? info, int type)
    {
        foreach (var part in Ticket)
            part.FadeTo(1, 0.1f).Ease(Ease.Linear);

        if (Object.Find("ticket")?.Get<Timeline>() is { } printing)
        {
            printing.Time = TicketStart;
            printing.Play();
        }

        ShowCookingTip(info, 0);
    }

    public void TicketHide()
    {
        HideCookingTip();
        foreach (var part in Ticket)
        {
            part.FadeTo(0, 0.3f).Ease(Ease.Linear);
            part.MoveYTo(TicketRise, 0.1f).Relative().Ease(Ease.OutQuad).After(0.5f);
        }
    }

    public void ShowCookingTip(CookingTipInfo? info, float delayTime)
    {
        Run(Show());

        IEnumerator Show()
        {
            if (delayTime > 0)
                yield return Wait.Seconds(delayTime);
            if (World.Find("GameCanvas2") is not { } canvas)
                yield break;

            GameUtility.SetAllChildLayer(canvas, "Layer2");
            if (PlayGameFactory.GetAssetFactory().LoadPrefabResource(Prefab_Path, Prefab_CookingTip_File) is not { } card)
                yield break;

            card.SetParent(canvas, keepPlace: false);

            // The card's canvas doesn't move with the cameras, so the ticket's position is converted to the screen.
            if (Object.Find("ticket") is { } ticket)
                card.LocalPosition = GameUtility.WorldPoint2ScreenPoint(ticket.Position) - new Vector3(World.Screen / 2, 0);

            card.LocalScale = Vector3.One;
            card.Get<CookingTip>()!.ShowCookingTip(info);
        }
    }

    public void HideCookingTip()
    {
        while (World.FindByTag(CardTag) is { } card)
            card.DestroyNow();
    }

    private IEnumerable<SceneObject> Ticket => ((string[])["ticket", "shadow"]).Select(Object.Find).OfType<SceneObject>();
}
