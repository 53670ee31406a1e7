/*
 * Runs a purchase paid in coins: the step buttons change the count, the count times the price
 * gives the total, and the buy button charges the player, hands out the goods and closes the
 * dialog. A subclass must fill mData first, as price, id and kind are read from there. The result
 * goes to one callback, which the first click uses up.
 */
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>Sells a thing for coins. The player chooses how many.</summary>
public abstract class BasePetBuyerDialog : Zodizi.BaseDialog
{
    protected const int GoodsType = 1;

    private const int CatFoodType = 2, SnacksType = 4;
    private const int Most = 999;

    private CallBuy? bought;

    public delegate void CallBuy(bool isSuccess);

    protected PetBuyerProperty mData { get; } = new();

    protected int number { get; private set; } = 1;

    /// <summary>
    /// The cast makes the product a long, so the comparison with the player's coins sees the full
    /// value even where an int would overflow.
    /// </summary>
    protected long totalmoney => (long)number * mData.price;

    /// <summary>Sets what is told whether the coins were enough. Without this callback, the buy button does nothing.</summary>
    public void SetCallBuy(CallBuy callback) => bought = callback;

    public void OnClickBuy()
    {
        // The field is cleared before the call, so a second click finds no callback and buys
        // nothing. Buy is an argument of the conditional call and therefore runs only when a
        // callback is set. The dialog closes even if the coins were not enough.
        var callback = bought;
        bought = null;
        callback?.Invoke(Buy());
        Dismiss();
    }

    public bool Buy()
    {
        var player = Instance.PlayerData!;
        if (player.allIncome < totalmoney)
            return false;

        ClientDefineFunction.AddCoin(player, (int)-totalmoney, autosave: false);
        Instance.SavePlayerData();

        switch (mData.type)
        {
            case GoodsType:
                GameStore.BuyGoods(mData.id, number, pAutoSave: true);
                break;
            case CatFoodType:
                GameStore.BuyCatFood(mData.id, number, pAutoSave: true);
                break;
            case SnacksType:
                GameStore.BuyCatSnacks(mData.id, number, pAutoSave: true);
                break;
        }

        return true;
    }

    protected void AddClick_AddNumber(string path, Text numberControl, Text moneyControl) => AddStep(path, 1, numberControl, moneyControl);

    protected void AddClick_MinusNumber(string path, Text numberControl, Text moneyControl) =>
        AddStep(path, -1, numberControl, moneyControl);

    protected void ShowCount(Text numberControl, Text moneyControl)
    {
        numberControl.Text = $"{number}";
        moneyControl.Text = $"{totalmoney}";
    }

    private void AddStep(string path, int step, Text numberControl, Text moneyControl) =>
        Object.Find(path)?.Get<Button>().AddCountMethod(() =>
        {
            // At 1 a step down leaves 1, and at 999 a step up leaves 999, so the total is never
            // for zero pieces.
            number = Math.Clamp(number + step, 1, Most);
            ShowCount(numberControl, moneyControl);
        }, SoundAudioEnum.CatShopBuyNumberSound);

    public sealed class PetBuyerProperty : KVX.Define.BaseProperty
    {
        public int type;
        public string name = "";
        public string description = "";
        public int price;
    }
}
