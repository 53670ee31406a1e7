using Engine;
using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>The lucky wheel's draw buttons in their two layouts: their prices and their lock during a draw.</summary>
internal sealed class FruitMachineButtons(FruitMachineUIForm form)
{
    private bool isA;

    public Button Single => Layout.Need<Button>("RandomButton");

    public Button Five => Layout.Need<Button>("fiveRandomButton");

    private SceneObject Layout => isA ? form.bottomPanelA : form.bottomPanel;

    public void Show(FruitMachineViewData machine)
    {
        isA = machine.isA;
        form.bottomPanelA.ActiveSelf = isA;
        form.bottomPanel.ActiveSelf = !isA;
        ShowPrices(machine);
    }

    public void ShowPrices(FruitMachineViewData machine)
    {
        ShowPrice(Single, machine.oneCostType, 1, FruitMachineRule.price);
        ShowPrice(Five, machine.fiveCostType, FruitMachineOpenFiveCommand.Draws, FruitMachineRule.fivePrice);
    }

    /// <summary>Draws with a button, once the player agrees to its price.</summary>
    public void Pay(Button button, Action draw) =>
        TurningPrice.Of(button).Pay(button == Five ? FruitMachineRule.fivePrice : FruitMachineRule.price, draw);

    /// <summary>Locks the buttons during a draw. Layout A has neither an advert nor a skip button, and can be left during a draw.</summary>
    public void Lock(bool isLocked)
    {
        // The skip button stands in place of the two in the middle of the wheel.
        bool canSkip = isLocked && !isA;
        form.SkipButton.Object.ActiveSelf = canSkip;
        form.RefreshButton.Object.ActiveSelf = form.ExchangeButton.Object.ActiveSelf = !canSkip;

        Button[] buttons = [Single, Five, form.RefreshButton, form.ExchangeButton];
        foreach (var button in isA ? buttons : [.. buttons, form.ADButton, form.CloseButton])
        {
            form.EnableClickEvent(button, !isLocked);
            button.Interactive = !isLocked;
        }
    }

    private static void ShowPrice(Button button, int costType, int tickets, int diamonds)
    {
        bool isFree = costType == FruitMachineViewData.Free;
        var (money, amount) = costType == FruitMachineViewData.Tickets ? (MoneyType.LotteryTicket, tickets) : (MoneyType.Diamond, diamonds);
        var icon = button.Object.Need<Image>("price/Image");
        icon.Object.ActiveSelf = !isFree;
        TurningPrice.Of(button).Show(money, isFree);
        icon.Picture = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{money:D}");
        button.Object.Need<Text>("price/Text").Text = isFree ? "免费" : $"{amount}";
    }
}
