using System.Globalization;
using static CertificationTool;

// Explains new items, one after another, that the player has got since the last level.
public sealed partial class PropertyController
{
    private const string ItemIntroduction = "3";

    private List<int> m_ShowIntroPropertyQuene = [];

    public void ShowIntroductionDialogIfNeeded()
    {
        if (IsWithoutItems)
            return;

        var known = ItemRows.Select(row => row.id).ToHashSet();
        var owned = Bag.ownedTemporaryGoods.Concat(Bag.ownedGoods).Where(goods => known.Contains(goods.id)).ToList();

        // A kind of item that the player had before needs no explanation.
        m_ShowIntroPropertyQuene = [.. owned.Where(goods => goods.isNew && goods.count > 0).Select(goods => QVFW.Cell.Number(goods.id))
            .Except(owned.Where(goods => !goods.isNew).Select(goods => QVFW.Cell.Number(goods.id)))];
        ShowIntroductionDialog();
    }

    /// <summary>Explains the next item. After the last one, checks whether a minor's time to play is over.</summary>
    public void ShowIntroductionDialog()
    {
        if (m_ShowIntroPropertyQuene is not [var next, ..])
        {
            Check(CheckPoint.Scene);
            return;
        }

        Popups.ShowIntroductionDialog("", ItemIntroduction,
            next.ToString(CultureInfo.InvariantCulture), OnIntroCloseBtnClicked);
        Hud.AddDialog(DialogManager.INTRODUCTION_POPUP_NAME);
    }

    public void OnIntroCloseBtnClicked()
    {
        GameSceneBaseDialog.ClosePopup(DialogManager.INTRODUCTION_POPUP_NAME);
        if (m_ShowIntroPropertyQuene is [var seen, ..])
        {
            DoProperty((PropertyEnum)seen, MarksSeen);
            m_ShowIntroPropertyQuene.RemoveAt(0);
        }

        ShowIntroductionDialog();
    }
}
