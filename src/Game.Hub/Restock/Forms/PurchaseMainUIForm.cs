/*
 * Draws the routes and the player's tickets, and passes clicks and timeouts on as actions that the
 * mediator turns into commands. Row widgets do not call the form; they send messages, which
 * InitForm listens to. ShowView sets up everything, after which ShowRoute and ShowTickets redraw
 * only their part. The number of loaded lorries links the cards: it decides the red dot, the
 * leading locked card and the button that unloads all.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static PurchaseScene.ProConst.MessageName;
using static PurchaseScene.ProConst.MessageType;
using static PurchaseScene.ProConst.Notify;

namespace PurchaseScene;

/// <summary>The restock screen: a card for each route above, the player's tickets below.</summary>
public sealed class PurchaseMainUIForm : PurchaseForm
{
    public Action<int>? LockItemSelectedAction, TicketItemSelectedAction, FinishButtonAction, FastButtonAction, PurchaseTimeoutAction;
    public Action? NavigationReturnButtonAction, BuyTicketButtonAction, GetAllButtonAction, HelpButtonAction;

    /// <summary>
    /// The row callbacks read both lists by index, so a list has to be in place before its rows are
    /// shown or refreshed.
    /// </summary>
    private List<PurchaseInfo> purchaseInfoList = [];
    private List<TicketInfo> ownedTickets = [];

    public RowsView routes { get; set; } = null!;

    public RowsView tickets { get; set; } = null!;

    public PurseView gold { get; set; } = null!;

    public SceneObject GetButton { get; set; } = null!;

    public SceneObject ScrollViewRoot { get; set; } = null!;

    public SceneObject noTickets { get; set; } = null!;

    protected override bool FillsScreen => true;

    /// <summary>
    /// Counted anew at each use, so it follows changes in the routes without being kept up to date.
    /// </summary>
    private int LoadedLorries => purchaseInfoList.Count(route => route.purchaseState == PurchaseState.Finish);

    public void ShowView(PurchaseData data)
    {
        purchaseInfoList = data.purchaseInfoList;
        routes.Show(purchaseInfoList.Count, FillCard);
        gold.Show(MoneyType.Gold);
        // Binds the callback with no rows yet; ShowTickets then sets the list and the true count.
        // The callback reads the field and not a captured list, so lists that come later reach it
        // too.
        tickets.Show(0, row => row.Get<TicketChildItem>()!.SetItemData(ownedTickets[row.Index], row.Index));
        ShowTickets(data.ticketInfoList);
        ShowGetAll();
    }

    public void ShowRoute(int index)
    {
        // Only the index is passed, so the route's new state must already be in purchaseInfoList.
        routes.RefreshRow(index);
        ShowGetAll();

        // What one route has cost is missing for the others, and which dot leads depends on all lorries.
        for (int other = 0; other < purchaseInfoList.Count; other++)
        {
            var route = purchaseInfoList[other];
            // When a second lorry comes in, for example, the first one's card has to lose its dot.
            // Open routes without a loaded lorry are left as they are.
            if (other != index && (route.unLockState == UnLockState.Lock || route.purchaseState == PurchaseState.Finish))
                routes.RefreshRow(other);
        }
    }

    public void ShowTickets(List<TicketInfo> owned)
    {
        ownedTickets = owned;
        noTickets.ActiveSelf = owned.Count == 0;
        tickets.Refresh(owned.Count);
    }

    protected override void InitForm()
    {
        base.InitForm();
        ResolutionManager.OffsetUINotch(Part("NaviBar"));
        ResolutionManager.OffsetUINotch(routes.Object);
        Broadcast.Send(DialogBroadcast.ShowSceneCamera, false);
        // Undoes the broadcast above when the form ends; without it the scene camera would not be
        // told to show again.
        AtEnd(() => Broadcast.Send(DialogBroadcast.ShowSceneCamera, true));
        Broadcast.Register(OnBroadcast);
        // OnBroadcast is static and so not tied to this form, which is why it has to be removed by
        // hand.
        AtEnd(() => Broadcast.Remove(OnBroadcast));
        Listen<int>(MESSAGE_TicketItem, ticket => TicketItemSelectedAction?.Invoke(ticket));
        Listen<int>("", route => PurchaseTimeoutAction?.Invoke(route), MESSAGE_PurchaseTimeout);
        // The three card buttons share one message type and are told apart by the message name.
        Listen<int>(MESSAGE_PurchaseFinish, route => FinishButtonAction?.Invoke(route), MESSAGE_ItemButtonClick);
        Listen<int>(MESSAGE_PurchaseFast, route => FastButtonAction?.Invoke(route), MESSAGE_ItemButtonClick);
        Listen<int>(MESSAGE_LockItem, route => LockItemSelectedAction?.Invoke(route), MESSAGE_ItemButtonClick);
    }

    protected override void RegisterComponent()
    {
        OnClick("BackButton", CloseSound, () => NavigationReturnButtonAction?.Invoke());
        OnClick("BuyTicketButton", OpenSound, () => BuyTicketButtonAction?.Invoke());
        OnClick("GetButton", SoundAudio3DEnum.Purchase_Finish, () => GetAllButtonAction?.Invoke());
        OnClick("Title", OpenSound, () => HelpButtonAction?.Invoke());
    }

    protected override void RegisterCommond()
    {
        // The dialogs for hurrying and for buying tickets send COMMAND_FastPurchase and
        // COMMAND_BuyTicket without registering them, so they depend on the commands owned here.
        Own<UnlockPurchaseCommand>(COMMAND_UnlockPurchase);
        Own<FinishPurchaseCommand>(COMMAND_FinishPurchase);
        Own<FastPurchaseCommand>(COMMAND_FastPurchase);
        Own<PurchaseTimeoutCommand>(COMMAND_PurchaseTimeout);
        Own<StartPurchaseCommand>(COMMAND_StartPurchase);
        Own<BuyTicketCommand>(COMMAND_BuyTicket);
    }

    protected override void RegisterMediator() => Own(new PurchaseMainUIFormMediator(this));

    protected override void RegisterProxy() => Own(new PurchaseDataProxy());

    /// <summary>Starts the guide only now, because it needs the routes and tickets on the screen.</summary>
    protected override void Started() => Davo3VScene.Davo3V4GuideCommand.CheckGuideWithTask(Davo3VScene.Davo3V4GuideCommand.PurchaseDialog);

    /// <summary>A gift that was offered above this form may have brought tickets.</summary>
    private static void OnBroadcast(MsgEvent told)
    {
        if (!DialogBroadcast.MayBringGoods(told.what))
            return;

        (Facade.GetInstance().RetrieveProxy(nameof(PurchaseDataProxy)) as PurchaseDataProxy)?.TakeNewTickets();
        // Runs after the tickets have been taken in, and also when no proxy was found.
        BuyTicketCommand.FollowGift();
    }

    /// <summary>
    /// Sets both halves of the row each time, because the same row is filled again after its route
    /// has been unlocked.
    /// </summary>
    private void FillCard(ListRow row)
    {
        var route = purchaseInfoList[row.Index];
        var locked = row.Object.Need("LockItem");
        var open = row.Object.Need("UnLockItem");
        row.Object.Name = $"route{row.Index}";
        locked.ActiveSelf = route.unLockState == UnLockState.Lock;
        open.ActiveSelf = route.unLockState != UnLockState.Lock;
        if (!locked.ActiveSelf)
        {
            open.Get<UnLockItem>()!.SetItemData(route, row.Index);
            // The dot marks a single loaded lorry. From two on, the button that unloads all is
            // shown instead.
            open.Need("FinishState/FinishButton/reddot").ActiveSelf = LoadedLorries == 1;
            return;
        }

        // Loaded lorries come first, as they cost nothing.
        var card = locked.Get<LockItem>()!;
        card.SetItemData(route, row.Index);
        // Just one card leads: the first route that IsWithinReach accepts, and only while no lorry
        // waits to be unloaded. If no route is accepted, no card leads.
        card.Lead(LoadedLorries == 0 && route == purchaseInfoList.Find(LockItem.IsWithinReach));
    }

    /// <summary>Shows or hides the button that unloads all lorries. While it is hidden, the tickets use its room.</summary>
    private void ShowGetAll()
    {
        const float Side = 30, Top = 146, ButtonRoom = 104, Bottom = 70;
        GetButton.ActiveSelf = LoadedLorries >= 2;
        // With the button shown the tickets begin at 146 + 104 = 250 from the top, without it at
        // 146.
        ScrollViewRoot.Rect!.Stretch(Side, GetButton.ActiveSelf ? Top + ButtonRoom : Top, Side, Bottom);
    }
}
