/*
 * Draws the first entry of the day's UnlockWinResults with its name, on a picture made from a
 * template that grows from a tenth of its size to 1.2 in half a second.
 */
using Engine;
using QVFW;

namespace Review;

/// <summary>Shows the drink whose lesson the player has just passed, for the first time or once more.</summary>
public sealed class ChallengWinResultDialog : Zodizi.BaseDialog
{
    public Template zodiziImage { get; set; } = null!;

    public void SetData(Definition.Store.DayCache pDayCache)
    {
        // The pattern fails for a null or an empty list, and ignores further entries.
        if (pDayCache.UnlockWinResults is not [var drink, ..])
            return;

        var picture = zodiziImage.Make(Object.Need("zodiziPanel"));
        picture.Get<ZodiziImg>()!.Init(Cell.Number(drink.cupId), drink.zodiziId, Cell.Number(drink.drinkToolId));
        picture.LocalScale = new(0.1f);
        picture.ScaleTo(1.2f, 0.5f).Ease(Ease.Linear);
        Object.Write("zodiziPanel/Text", drink.zodiziName);
    }

    protected override void OnDialogAwake()
    {
        AddClick_Close("btn_close");
        Object.Need("bgPanel/Image").Shine(1, 1.3f);
        Object.Need("bgPanel/Image1").Shine(1, 1.3f);
    }
}
