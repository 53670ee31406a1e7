/*
 * Asks whether one portion of a new food should take the place of what is in the basin. InitData
 * names the new food and SetRefresh the follow-up. Agreeing changes and saves the basin, then runs
 * the follow-up, which has to spend the portion; declining changes nothing.
 */
using Engine;
using KVX;

namespace Review
{
    /// <summary>Asks before new food replaces all food that is left in the basin.</summary>
    public sealed class ReplaceFoodDialog : Zodizi.BaseDialog
    {
        private string foodId = "";
        private Refresh? replaced;

        private static ResourceManager Records => ResourceManager.Instance;

        public delegate void Refresh();

        /// <summary>
        /// Has to be called before OnDialogStart, which draws the new food from this id.
        /// </summary>
        public void InitData(string mFoodId) => foodId = mFoodId;

        /// <summary>Sets what runs when the new portion is in the basin. It has to take the portion from the bag.</summary>
        public void SetRefresh(Refresh callback) => replaced = callback;

        public void OnclickKeepOn()
        {
            var yard = Records.PlayerCatData4!;
            yard.basinFood.id = foodId;
            // AddFood adds to what is there, so the old food is emptied out first. Otherwise its
            // rest would count as the new kind.
            yard.basinFood.count = 0;
            ClientDefineFunction.AddFood(yard, 1);
            Records.SavePlayerCat4Data();
            // Runs after the basin has changed, so the listener can redraw from the new state.
            replaced?.Invoke();
            Dismiss();
        }

        public void OnclickGiveUp() => Dismiss();

        protected override void OnDialogAwake()
        {
            Object.Need<Button>("btn_keepon").AddClickMethod(OnclickKeepOn, system: false, SoundAudioEnum.Dialog_OkSound);
            Object.Need<Button>("btn_giveup").AddClickMethod(OnclickGiveUp, system: false, SoundAudioEnum.Dialog_CancelSound);
        }

        protected override void OnDialogStart()
        {
            var yard = Records.PlayerCatData4!;
            ThingCell.SetItemPicture(Object.Need("old"), Ware.CatFood, yard.basinFood.id);
            ThingCell.SetItemNum(Object.Need("old"), yard.GetFoodCount());
            ThingCell.SetItemPicture(Object.Need("new"), Ware.CatFood, foodId);
            ThingCell.SetItemNum(Object.Need("new"), 1);
        }
    }
}

public static class ReplaceFoodDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ReplaceFoodDialog ShowReplaceFoodDialog() =>
            dialogs._NewDialog<Review.ReplaceFoodDialog>("Prefabs/Yard/Feed/ReplaceFoodUI");
    }
}
