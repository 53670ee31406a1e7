/*
 * Sorts what a form hears: a money change goes to OnMoneyChanged, anything else to Show with its
 * body. Subclasses name one notification of interest and implement Show for the bodies it carries.
 */
using Gloabal;
using QVFW;

namespace PurchaseScene;

/// <summary>The mediator of a <see cref="PurchaseForm"/>, which hears one notification and the changes of the player's money.</summary>
public abstract class PurchaseMediator<TForm>(string name, TForm form, string interest) : BaseMediator(name, form)
    where TForm : PurchaseForm
{
    private const string MoneyChanged = "Update_Bag_Money";

    protected TForm Form => form;

    public override IList<string> ListNotificationInterests() => [interest, MoneyChanged];

    public override void HandleNotification(INotification notification)
    {
        // The kind of money arrives as a number in the notification's type, not in its body.
        if (notification.Name == MoneyChanged)
            OnMoneyChanged((MoneyType)Cell.Number(notification.Type));
        else
            Show(notification.Body);
    }

    protected abstract void Show(object? body);

    protected virtual void OnMoneyChanged(MoneyType money)
    {
        // The amount is read from the bag, as the notification only tells which money has changed.
        if (money == MoneyType.Diamond)
            form.CountDiamonds(ProxyCollection.bagProxy.GetMoney(money));
    }
}
