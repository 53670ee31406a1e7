/*
 * Moves cat food from the player's bag into the basin, one portion per click on a food or as many
 * as fit with the filling button. Both ways end in Pour, which changes and saves the basin, and
 * then Spend, which takes the food from the bag, tells the listener and redraws. A different food
 * goes through ReplaceFoodDialog, which writes the basin itself and calls back into Spend.
 * Portions are read through CountPortions, so that what the cats have eaten meanwhile is taken off
 * first.
 */
using ClientDefine.Editor;
using Engine;
using KVX;
using KVX.Define;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Fills the cats' basin with food from the bag. The basin holds only one kind of food at a time.</summary>
    public sealed partial class FeedDialog() : StockDialog("btn_food")
    {
        private const int Hints = 4;
        private const int MinutesPerUnit = 4, LastMinutes = 30;

        private CallFeed? fed;

        private static AudioManager Audio => AudioManager.Instance;

        public delegate void CallFeed();

        private protected override Ware Ware => Ware.CatFood;

        protected override IEnumerable<BaseProperty> Kinds => Instance.CatFoodEditData!.datas;

        protected override IEnumerable<BaseOwnedProperty> Stock => Bag.ownedCatFood;

        private static ClientDefine.Store.PlayerCat4 Yard => Instance.PlayerCatData4!;

        /// <summary>
        /// Read anew on each use, so a basin bought while the dialog is open counts at once.
        /// </summary>
        private static int Capacity => ClientDefineFunction.CapacityOf(Bag.ownedCatBasin);

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            Object.Need<Button>("UI/topPanel/CountPanel/btn_filling").AddClickMethod(Filling, system: false);
            Object.Need<Button>("UI/topPanel/btn_shop").AddClickMethod(
                () => PetShopDialog1.OpenForHouse(PetShopDialog1.BigTabType.Consume, PetShopShelves.FoodTag, closed: ShowBought));
            DisableEsc();
        }

        protected override void OnDialogStart()
        {
            base.OnDialogStart();
            SetCurrentFoodCount();
            DropAnim();
        }

        /// <summary>
        /// The order of the checks matters. The question about replacing comes before the check for
        /// a full basin, so a full basin can still change to another food. An empty basin takes any
        /// food without a question.
        /// </summary>
        protected override void InitItemClick(string id)
        {
            if (CountOf(id) < 1)
                Say($"{Ware.NameOf(id)}用光了");
            else if (CountPortions() > 0 && id != Yard.basinFood.id)
                AskToReplace(id);
            else if (CountPortions() >= Capacity)
                SayFull(2);
            else
            {
                Audio.PlaySoundAsync(SoundAudioEnum.FeedingSound);
                Pour(id, 1);
            }
        }

        /// <summary>The portions that are left now. The dialog can stay open for hours, in which the cats go on eating.</summary>
        private static int CountPortions()
        {
            GameRule.Cat.EatFromBasin();
            return Yard.GetFoodCount();
        }

        /// <summary>Updates the dialog after the shop was open, where the player may have bought food or a larger basin.</summary>
        private void ShowBought()
        {
            // The dialog may be gone by the time the shop closes.
            if (IsDestroyed)
                return;

            ShowCounts();
            SetCurrentFoodCount();
        }

        private void DropAnim()
        {
            for (int hint = 0; hint < Hints; hint++)
            {
                var panel = Object.Need($"UI/bottomPanel/explainPanel{hint + 1}");
                // The hints start one after another, at 0.3, 0.45, 0.6 and 0.75 seconds.
                panel.MoveYTo(-95, 0.5f).Relative().Ease(Ease.Linear).After(0.3f + (hint * 0.15f));
            }
        }

        private void Filling()
        {
            Audio.PlaySoundAsync(SoundAudioEnum.FeedingSound);
            string id = Yard.basinFood.id;
            int room = Capacity - CountPortions();
            if (room <= 0)
            {
                SayFull(1);
                return;
            }

            // An emptied basin can still carry the id of its last food and is then refilled with
            // it. Only without an id is the player asked to choose first.
            if (string.IsNullOrEmpty(id))
                Say("先选一种猫粮吧", 1);
            else if (CountOf(id) < 1)
                Say($"{Ware.NameOf(id)}用光了", 1);
            else
                Pour(id, Math.Min(CountOf(id), room));

            Audio.PlaySoundAsync(SoundAudioEnum.FeedingSound);
        }

        private void AskToReplace(string id)
        {
            Audio.PlaySoundAsync(SoundAudioEnum.FeedingNewSound);
            var question = DialogManager.Instance.ShowReplaceFoodDialog();
            question.InitData(id);
            // ReplaceFoodDialog has already put the new portion into the basin, so this only
            // spends it. Calling Pour here would add a second one.
            question.SetRefresh(() => Spend(id, 1));
        }

        private void Pour(string id, int portions)
        {
            Yard.basinFood.id = id;
            ClientDefineFunction.AddFood(Yard, portions);
            Instance.SavePlayerCat4Data();
            Spend(id, portions);
        }

        /// <summary>
        /// Only takes from the bag and redraws; the basin must have been changed before. The
        /// listener runs after the bag has been reduced.
        /// </summary>
        private void Spend(string id, int portions)
        {
            Take(id, portions);
            fed?.Invoke();
            SetCurrentFoodCount();
            Object.Need("UI/topPanel/bowlPanel").PunchScale(new(0.12f), 0.4f);
        }

        private void SayFull(int seconds)
        {
            Audio.PlaySoundAsync(SoundAudioEnum.FeedingFullSound);
            Say("已经填满", seconds);
        }

        private void SetCurrentFoodCount()
        {
            var top = Object.Need("UI/topPanel");
            int portions = CountPortions();
            top.Need<Image>("bowlPanel/bowl").Picture =
                portions > 0
                    ? GameStore.LoadSpecialToyPicture(Bag.ownedCatBasin)
                    : Function.Vantor.LoadSprite($"Hall/Yard/EmptyBasin/{Bag.ownedCatBasin}");
            top.Write("CountPanel/countBg/Text", $"{portions}/{Capacity}");
            // The cast avoids integer division: 3 of 12 portions give 0.25, not 0. The inner
            // maximum prevents a division by zero, and the outer minimum caps the bar if the basin
            // holds more than its capacity.
            top.Need<Image>("CountPanel/countBg/Image").FillAmount = Math.Min(1, (float)portions / Math.Max(1, Capacity));
            ReplaceBg();
            SetEatTime(top.Need("timePanel/bg"), portions);
        }

        /// <summary>Marks the kind of food that is in the basin.</summary>
        private void ReplaceBg()
        {
            foreach (var (cell, id) in Cells)
                cell.Draw("bg", GameStore.LoadFoodBgPicture(id == Yard.basinFood.id ? 1 : 0));
        }

        private static void SetEatTime(SceneObject panel, int portions)
        {
            panel.ActiveSelf = portions > 0;
            if (portions == 0)
                return;

            int cats = Bag.ownedCats.Count;
            // Whole-number division, so the remainder is lost before the multiplication: a value
            // of 100 for 3 cats gives 33 * 4 = 132 minutes. The test for 0 cats prevents a
            // division by zero.
            int minutes = cats == 0 ? 0 : GameRule.Cat.ConvertToBasinFoodValue(portions) / cats * MinutesPerUnit;
            // Dividing by 6 gives whole tenths of an hour, rounded down: 132 minutes become 22 and
            // are shown as 2.2. The smallest time shown is 0.5, for 30 minutes.
            panel.Write("Text", minutes < LastMinutes ? "猫粮即将耗尽" : FormattableString.Invariant($"预计{minutes / 6 / 10m}小时耗尽"));
            panel.Get<Timeline>()!.Replay();
        }
    }
}

public static class FeedDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.FeedDialog ShowFeedDialog1() => dialogs._NewDialog<Review.FeedDialog>("Prefabs/Yard/Feed/FeedUI");
    }
}
