/*
 * Shows a cat's details, lets the player rename an owned cat, and announces a rise in level. In
 * CatInformationDialog4, InitData only keeps the id, and OnDialogStart draws the sheet from it and
 * adds the level bar, bonus and rename click for owned cats. A rename goes from the name button
 * through ChangeCatNameDialog to ModifyCatName, which saves it, and then to ShowCatName.
 * CatUpGradeDialog writes its texts directly in InitData.
 */
using ClientDefine;
using Engine;
using Review;

/// <summary>Announces that a cat has reached a new level, and what that gives.</summary>
public sealed class CatUpGradeDialog : Zodizi.BaseDialog
{
    public void InitData(Store.CatUpgradeHistoryRecord pRecord)
    {
        Object.Need<catpanel>("UI/topPanel/catPanel").init(QVFW.Cell.Number(pRecord.id), (int)DialogLayer);
        Object.Write("UI/middlePanel/Text", $"{GameRule.Cat.GetCatName(pRecord.id)}升级到了 {pRecord.level} 级");
        // Only the first positive reward is shown, so the order of the cases matters: a record
        // with 2 stars and 5 popularity reads "星星+2".
        Object.Need<Text>("UI/middlePanel/Panel/rewardText").Text = pRecord switch
        {
            { rewardStar: > 0 } => $"星星+{pRecord.rewardStar}",
            { popularAddedValue: > 0 } => $"魅力+{pRecord.popularAddedValue}",
            { baseSkillPower: > 0 } => $"初始能量点+{pRecord.baseSkillPower}",
            _ => "+0",
        };
    }

    protected override void OnDialogAwake() => AddClick_Close("UI/Button");
}

namespace Review
{
    /// <summary>The details of one of the player's cats. A tap on the cat's name changes it.</summary>
    public sealed partial class CatInformationDialog4 : Zodizi.BaseDialog
    {
        private string catId = "";

        private CatSheet Sheet => Object.Need<CatSheet>("Content");

        /// <summary>
        /// Has to be called before OnDialogStart, which reads the id. ShowCatInfoDialog doesn't set
        /// it, so whoever opens the dialog must.
        /// </summary>
        public void InitData(string pCatId) => catId = pCatId;

        public void ShowCatName() => Sheet.ShowCatName(catId);

        /// <summary>
        /// Ignores a cat that the player doesn't own. It changes and saves the data but draws
        /// nothing, so an open dialog needs ShowCatName afterwards.
        /// </summary>
        public static void ModifyCatName(string pCatId, string pNewName)
        {
            if (GameRule.Cat.GetOwnedCat(pCatId) is not { } cat)
                return;

            cat.nickname = pNewName;
            KVX.ResourceManager.Instance.SavePlayerData();
        }

        protected override void OnDialogAwake() => AddClick_Close("btn_close");

        protected override void OnDialogStart()
        {
            Sheet.Show(catId);
            if (GameRule.Cat.GetOwnedCat(catId) is not { } cat)
                return;

            Object.Need<Button>("Content/name").AddClickMethod(Rename);
            var progress = Object.Need<CatLevelBar>("Content/Head/progress");
            progress.Object.ActiveSelf = true;
            progress.Show(cat);
            // A cat without level info counts as 0, which hides the bonus. A sum of 15 is shown as
            // " +15".
            int added = ClientDefineFunction.GetLevelInfo(cat).level?.sumCurrentPopularAddedValue ?? 0;
            var addFavor = Object.Need<Text>("Content/CatPanel/favor/Panel/txt_addFavor");
            addFavor.Object.ActiveSelf = added > 0;
            addFavor.Text = $" +{added}";
        }

        private void Rename()
        {
            var popup = DialogManager.Instance.ChangeCatNameDialog();
            // The text is read at the click on OK, so it is what the player has typed by then.
            popup.OnOkButtonClick(() =>
            {
                ModifyCatName(catId, popup.inputText);
                ShowCatName();
            });
        }
    }
}

public static class CatInformationDialog4Entries
{
    extension(DialogManager dialogs)
    {
        public CatInformationDialog4 ShowCatInfoDialog() =>
            dialogs._NewDialog<CatInformationDialog4>("Prefabs/Yard/CatInfo/CatInfoUI4", higher: true);

        public ChangeCatNameDialog ChangeCatNameDialog() =>
            dialogs._NewDialog<ChangeCatNameDialog>("Prefabs/Yard/CatInfo/ChangeCatNameUI", higher: true, overlay: PopupOverlay.Clear);

        public CatUpGradeDialog ShowCatUpGradeDialog() => dialogs._NewDialog_TopMode<CatUpGradeDialog>("Prefabs/Yard/CatInfo/CatUpGrade");
    }
}
