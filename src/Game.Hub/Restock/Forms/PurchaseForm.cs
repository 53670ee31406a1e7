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

    /// <summary>Lets the counter run to a new amount. All digits of a usual purse are shown, so that even a small price is seen.</summary>
    public void CountDiamonds(long count)
    {
        btn_stone?.Need("Text").GetOrAdd<TextAni>().PlayAni3(diamonds, count, inShort: count >= MoneyCostOutput.Million, wait: 0);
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
        UpdateDiamondCountText(inShort ? MoneyCostOutput.ToText(count) : MoneyCostOutput.ToCountText(count));
    }
}
