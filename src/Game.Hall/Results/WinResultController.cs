/*
 * Fills a bill from the stored day when the dialog starts: the income, a heart for each point of
 * mood, and a row with picture and price for each drink sold. SetData has to run before that.
 */
using Engine;
using static KVX.ResourceManager;

namespace Review;

/// <summary>An older bill of a day, which lists the drinks that were sold and the customers' mood.</summary>
public sealed class WinResultController : DayResultDialog
{
    protected override void OnDialogStart()
    {
        ShowIncome();
        ShowHeart(Result.mood);
        Object.Need<RowsView>("Middle/Content").Show(Result.drinkList.Count, row => AddSellItem(row.Object, Result.drinkList[row.Index]));
    }

    private void ShowIncome() => Object.Write("Middle/income/num", $"{Result.dayIncome}");

    private void ShowHeart(int mood)
    {
        // A mood of 2 shows the children 0 and 1 and hides the rest.
        foreach (var (index, heart) in Object.Need("HealthyHeart/Heart").Children.Index())
            heart.ActiveSelf = mood > index;
    }

    private static void AddSellItem(SceneObject row, GameScene.SoldDrinkData sold)
    {
        row.Draw("Image", GameStore.LoadZodiziPicture(sold.drink));
        row.Write("Text", $"{sold.price}");
    }
}
