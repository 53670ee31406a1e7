using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace PurchaseScene;

/// <summary>A form of the restock screen. Its public properties are its widgets.</summary>
public abstract class PurchaseForm : PageForm
{
    private long diamonds;

    /// <summary>The counter of diamonds; null in forms where nothing costs diamonds.</summary>
    public SceneObject? btn_stone { get; set; }

    protected virtual bool FillsScreen => false;

    public void UpdateDiamondCountText(string text) => btn_stone?.Need<Text>("Text").Text = text;

    /// <summary>Lets the counter run to a new amount. All digits are shown, so that even a small price is seen.</summary>
    public void CountDiamonds(long count)
    {
        btn_stone?.Need("Text").GetOrAdd<TextAni>().PlayAni3(diamonds, count, inShort: false, wait: 0);
        diamonds = count;
    }

    protected override void InitForm()
    {
        StandAsPage(FillsScreen ? UIFormLucenyType.Lucency : UIFormLucenyType.ImPenetrable, growsIn: !FillsScreen);
        this.FindWidgets();
    }

    /// <summary>Writes the amount that the form opens with.</summary>
    protected void ShowDiamonds(long count, bool inShort = true)
    {
        diamonds = count;
        btn_stone?.Need<Image>("Image").Picture = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{MoneyType.Diamond:D}");
        UpdateDiamondCountText(inShort ? MoneyCostOutput.ToText(count) : $"{count}");
    }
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

    protected virtual void OnMoneyChanged(MoneyType money)
    {
        if (money == MoneyType.Diamond) form.CountDiamonds(ProxyCollection.bagProxy.GetMoney(money));
    }
}
