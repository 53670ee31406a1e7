/*
 * Connects the restock screen with its commands. On registering it gives each action of the form a
 * command to send, and on removal it takes them all back. In the other direction,
 * COMMAND_ShowPurchase brings data to Show, where the type of the body decides how much is
 * redrawn. Changes of gold redraw the routes and the purse.
 */
using Gloabal;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>The routes of the lorries: unlocks, sends off, speeds up and unloads them.</summary>
public sealed class PurchaseMainUIFormMediator(PurchaseMainUIForm form)
    : PurchaseMediator<PurchaseMainUIForm>(nameof(PurchaseMainUIFormMediator), form, COMMAND_ShowPurchase)
{
    public override void OnRegister()
    {
        Form.NavigationReturnButtonAction = () => SendDisposableCommand<EndGameCommand>();
        Form.LockItemSelectedAction = route => SendCommand(COMMAND_UnlockPurchase, route, COMMAND_UnLockPurchaseCost);
        Form.TicketItemSelectedAction = ticket => SendCommand(COMMAND_StartPurchase, ticket);
        Form.FinishButtonAction = route => SendCommand(COMMAND_FinishPurchase, route, COMMAND_Finish1Purchase);
        Form.FastButtonAction = route => SendCommand(COMMAND_FastPurchase, route, COMMAND_ShowFastPurchase);
        Form.PurchaseTimeoutAction = route => SendCommand(COMMAND_PurchaseTimeout, route);
        // The null body here and for unloading all means that no single route or ticket is
        // concerned; the type alone says what to do.
        Form.BuyTicketButtonAction = () => SendCommand(COMMAND_BuyTicket, null, COMMAND_ShowTicketShop);
        Form.GetAllButtonAction = () => SendCommand(COMMAND_FinishPurchase, null, COMMAND_FinishAllPurchase);
        Form.HelpButtonAction = () => SendDisposableCommand<ShowHelpCommand>(HelpType.Q);
    }

    public override void OnRemove()
    {
        // The form calls its actions with a null check, so a late click or timeout does nothing
        // after this.
        Form.LockItemSelectedAction = Form.TicketItemSelectedAction = Form.FinishButtonAction = null;
        Form.FastButtonAction = Form.PurchaseTimeoutAction = null;
        Form.NavigationReturnButtonAction = Form.BuyTicketButtonAction = Form.GetAllButtonAction = Form.HelpButtonAction = null;
    }

    protected override void Show(object? body)
    {
        // Full data rebuilds the screen, an int refreshes one route and a ticket list only the
        // tickets. Other bodies are ignored.
        switch (body)
        {
            case PurchaseData data:
                Form.ShowView(data);
                break;
            case int route:
                Form.ShowRoute(route);
                break;
            case List<TicketInfo> tickets:
                Form.ShowTickets(tickets);
                break;
        }
    }

    protected override void OnMoneyChanged(MoneyType money)
    {
        if (money != MoneyType.Gold)
            return;

        // All cards are refreshed, since the gold at hand may change how a locked route is shown.
        // The base method is not called, so diamonds are not followed on this screen.
        Form.routes.Refresh();
        Form.gold.Refresh();
    }
}
