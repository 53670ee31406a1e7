using Dialog3D;
using Gloabal;
using QVFW;

namespace PurchaseScene;

/// <summary>A form of the restock screen. Its public properties are its widgets.</summary>
public abstract class PurchaseForm : PageForm
{
    /// <summary>The diamonds, in the forms that spend them.</summary>
    public PurseView? btn_stone { get; set; }

    protected virtual bool FillsScreen => false;

    protected override void InitForm()
    {
        StandAsPage(FillsScreen ? UIFormLucenyType.Lucency : UIFormLucenyType.ImPenetrable, growsIn: !FillsScreen);
        this.FindWidgets();
    }

    protected override void InitDataAndSetComponentState() => btn_stone?.Show(MoneyType.Diamond);
}

/// <summary>The mediator of such a form, which hears one notification and the changes of the player's money.</summary>
public abstract class PurchaseMediator<TForm>(string name, TForm form, string interest) : BaseMediator(name, form)
    where TForm : PurchaseForm
{
    private const string MoneyChanged = "Update_Bag_Money";

    protected TForm Form => form;

    public override IList<string> ListNotificationInterests() => [interest, MoneyChanged];

    public override void HandleNotification(INotification notification)
    {
        if (notification.Name == MoneyChanged) OnMoneyChanged((MoneyType)Cell.Number(notification.Type));
        else Show(notification.Body);
    }

    protected abstract void Show(object? body);

    protected virtual void OnMoneyChanged(MoneyType money) => form.btn_stone?.Refresh();
}
