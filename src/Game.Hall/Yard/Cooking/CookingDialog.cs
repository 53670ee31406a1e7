/*
 * Lets the player put two materials from the bag into slots, choose a number of portions and cook.
 * Clicks on the shelf, on a slot's remove button or on the count buttons change the slots or the
 * count, then go through ChangeUI, which redraws the dialog and rebuilds the shelf from what is
 * left. The bag itself stays untouched until OnOkClick takes the materials, copies the dish into
 * the player's pan, saves and calls back. Once both slots are filled, a bubble previews the dish.
 */
using System.Collections;
using System.Numerics;
using ClientDefine.Editor;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Cooks a dish from two materials of the bag. The dish stays in the pan until the player takes it out.</summary>
    public sealed partial class CookingDialog : Zodizi.BaseDialog
    {
        private const int Columns = 4, FewestCells = 12;
        private const int LevelForPortions = 2;

        private readonly Foodstuff?[] slots = new Foodstuff?[2];
        private List<(Foodstuff Material, int Left)> offered = [];
        /// <summary>
        /// Read once in OnDialogStart. Null if no row matches the player's pan, which then allows a
        /// single portion.
        /// </summary>
        private CatSpecialToyProperty? pan;
        private int count = 1;
        private Routine? thinking;
        private CallCooking? cooked;

        public delegate void CallCooking();

        /// <summary>Whether the player's pan is large enough for several portions at once.</summary>
        internal static bool TakesPortions => PanNow?.level >= LevelForPortions;

        private static ClientDefine.Store.CatPanOwnedInfo OwnedPan => Instance.PlayerData!.bag.ownedCatPan;

        private static CatSpecialToyProperty? PanNow => Util.GetListDataById(OwnedPan.id, Instance.CatSpecialToyEditData?.datas);

        private bool IsFilled => !slots.Contains(null);

        private SceneObject Stove => Object.Need("UI/topPanel/Material");

        private GridView Shelf => Object.Need<GridView>("UI/bottomPanel/SelectScroll");

        private Button BtnOk => Shelf.Object.Need<Button>("btn_ok");

        /// <summary>Sets what runs when the pan holds a new dish.</summary>
        public void SetCallBuy(CallCooking callback) => cooked = callback;

        protected override void OnDialogAwake()
        {
            AddClick_Close("UI/topPanel/btn_cancel");
            Object.Need<Button>("UI/topPanel/btn_help").AddClickMethod(() => DialogManager.Instance.ShowExplainCookingDialog());
            BtnOk.AddClickMethod(OnOkClick, system: false, SoundAudioEnum.BeginCookSound);
            Object.Need<Button>("UI/CountPanel/btn_add").AddCountMethod(Add, SoundAudioEnum.CatShopBuyNumberSound);
            Object.Need<Button>("UI/CountPanel/btn_subtract").AddCountMethod(Subtract, SoundAudioEnum.CatShopBuyNumberSound);
            // The loop variable is new in each round, so each handler keeps its own slot.
            foreach (int slot in Enumerable.Range(0, slots.Length))
                Holder(slot).Need<Button>("btn_remove").AddClickMethod(() => OnSelectItemClick(slot));
        }

        protected override void OnDialogStart()
        {
            pan = PanNow;
            if (pan != null)
                Stove.Draw("panImg", GameStore.LoadSpecialToyPicture(pan.id));

            // Heavier pans are drawn deeper in the stove.
            Stove.Need("panImg").LocalPosition -= new Vector3(0, pan?.id switch { "3" => 15, "4" => 30, _ => 0 }, 0);
            // Hands over the cell filler with no cells yet. ChangeUI then refreshes the shelf with
            // the real number, so this must come first.
            Shelf.Show(0, SetMaterialItemInfo);
            ChangeUI();
            Object.Need<CookingMenu>("cookingMenu").DelayCookingMenuOn();
        }

        /// <summary>
        /// Holders are named from 1, so slot 0 is material1, while the empty-slot images in
        /// ChangeUI are named from 0.
        /// </summary>
        private SceneObject Holder(int slot) => Stove.Need($"material{slot + 1}");

        /// <summary>
        /// A material in both slots counts twice: 3 portions need 6 of it. One in neither slot
        /// needs 0.
        /// </summary>
        private int Needed(Foodstuff material, int portions) => portions * slots.Count(held => held == material);

        /// <summary>Whether the bag holds enough for one more portion.</summary>
        private bool CanAdd() => Foodstuff.InBag().All(stock => stock.Owned.count >= Needed(stock.Material, count + 1));

        private void ChangeUI()
        {
            // Without a pan the comparison with null is false. The count must go back to 1 before
            // the shelf is rebuilt, or a leftover count of 3 would hold back three pieces for a
            // single filled slot.
            bool hasPortions = IsFilled && pan?.level >= LevelForPortions;
            if (!hasPortions)
                count = 1;

            var ui = Object.Need("UI");
            ui.Need("topPanel/bg_short").ActiveSelf = !hasPortions;
            ui.Need("topPanel/bg_long").ActiveSelf = ui.Need("CountPanel").ActiveSelf = hasPortions;
            ui.Write("CountPanel/countBg/Text", $"{count}");
            ui.Write("CountPanel/maxCountText", $"(最多{pan?.panMakeCount}份)");
            ui.Need("bottomPanel").LocalPosition = new Vector3(0, hasPortions ? -250 : -120, 0);
            ui.Need("toastImg").ActiveSelf = false;
            BtnOk.Interactive = IsFilled;

            foreach (var (slot, material) in slots.Index())
            {
                Holder(slot).ActiveSelf = material != null;
                Stove.Need($"img{slot}").ActiveSelf = material == null;
            }

            FilterMaterials();
        }

        private void FilterMaterials()
        {
            // The bag still contains what lies in the slots, so that is subtracted here. A
            // material with one piece, already in a slot, has 0 left and can't be picked twice.
            offered = [.. Foodstuff.InBag().Select(stock => (stock.Material, Left: stock.Owned.count - Needed(stock.Material, count)))
                .Where(stock => stock.Left > 0)];
            // Fills whole rows of 4 and at least 12 cells: 5 materials give 8, raised to 12, and
            // 13 give 16.
            Shelf.Refresh(Math.Max(FewestCells, (offered.Count + Columns - 1) / Columns * Columns), offered.Count);
        }

        private void SetMaterialItemInfo(ListRow cell)
        {
            var button = cell.Get<Button>()!;
            // A reused cell keeps its handler, which reads the index at the click. Empty cells are
            // disabled below, so the index stays within the offered materials.
            if (cell.IsNew)
                button.AddClickMethod(() => OnItemClick(offered[cell.Index].Material));

            // Past the end this gives a default pair with 0 left, which marks an empty cell.
            var (material, left) = offered.ElementAtOrDefault(cell.Index);
            button.Interactive = cell.Object.Need("bg").ActiveSelf = left > 0;

            if (left > 0)
                ThingCell.SetItemPicture(cell.Object, material.Ware, material.Id);
            else
                ThingCell.SetItemPicture(cell.Object, picture: null, "");

            ThingCell.SetItemNum(cell.Object, left > 0 ? left : null);
        }

        private void OnItemClick(Foodstuff material)
        {
            int slot = Array.IndexOf(slots, null);
            if (slot < 0)
                return;

            slots[slot] = material;
            ChangeUI();
            // Comes after ChangeUI, which has made the slot's holder active.
            SetTopMaterial(slot, material);
            if (IsFilled)
                ShowCookingRuleSnacks();
        }

        private void SetTopMaterial(int slot, Foodstuff material)
        {
            var image = Holder(slot).Need<Image>("img");
            image.Picture = material.Ware.PictureOf(material.Id);
            MaterialAnimation(image.Object);
        }

        private static void MaterialAnimation(SceneObject picture) =>
            picture.ScaleTo(1.5f, 0.2f).From(new Vector3(0.01f)).Ease(Ease.InOutCubic)
                .Then(() => picture.ScaleTo(1.2f, 0.2f).Ease(Ease.InOutCubic));

        private void OnSelectItemClick(int slot)
        {
            slots[slot] = null;
            ChangeUI();
            Think(_hiddenPop());
        }

        /// <summary>Shows in a bubble what the materials will make, if the player has cooked that dish before.</summary>
        private void ShowCookingRuleSnacks()
        {
            // Only a preview: this result isn't put in the pan, and OnOkClick cooks again.
            var result = Cook();
            var dish = Foodstuff.In(result);
            bool isKnown = Foodstuff.IsKnown(result.cookingRuleId);
            Bubble(3).Need("Text").ActiveSelf = !isKnown;
            Bubble(3).Need("Image").ActiveSelf = isKnown;
            if (isKnown)
                Bubble(3).Need<Image>("Image").Picture = dish.Ware.PictureOf(dish.Id);

            Think(_showPop());
        }

        private SceneObject Bubble(int size) => Stove.Need($"popPanel/bg{size}");

        private void Think(IEnumerator steps)
        {
            // Without this stop, showing and hiding could scale the same bubbles at once.
            thinking?.Stop();
            thinking = Run(steps);
        }

        private IEnumerator _showPop()
        {
            // The first two bubbles take 0.2 seconds each, so the third starts after 0.4 seconds.
            for (int size = 1; size < 3; size++)
            {
                Bubble(size).ScaleTo(1, 0.2f).Ease(Ease.InCubic);
                yield return Wait.Seconds(0.2f);
            }

            Bubble(3).ScaleTo(1, 1).Ease(Ease.OutElastic);
        }

        private IEnumerator _hiddenPop()
        {
            for (int size = 3; size > 0; size--)
            {
                Bubble(size).ScaleTo(0, size == 1 ? 0.1f : 0.2f).Ease(Ease.OutCubic);
                yield return Wait.Seconds(0.2f);
            }
        }

        private void Add()
        {
            if (count >= pan?.panMakeCount)
                return;

            if (!CanAdd())
            {
                new ToastAnimTool2(this).Show(Object.Need("UI/toastImg"), 1);
                return;
            }

            count++;
            ChangeUI();
        }

        private void Subtract()
        {
            count = Math.Max(1, count - 1);
            ChangeUI();
        }

        /// <summary>
        /// Both slots must be filled, or Value throws. One caller runs only if IsFilled, the other
        /// from a button that ChangeUI disables until then.
        /// </summary>
        private ClientDefine.Store.CatPanOwnedInfo Cook() => Foodstuff.Cook(slots[0]!.Value, slots[1]!.Value, count);

        private void CostMaterial()
        {
            foreach (var (material, owned) in Foodstuff.InBag())
                owned.count -= Needed(material, count);
        }

        private void OnOkClick()
        {
            CostMaterial();
            var held = OwnedPan;
            var dish = Cook();
            // Copied field by field into the player's own record, whose id isn't touched, so the
            // pan stays the same one.
            held.foodId1 = dish.foodId1;
            held.foodCount1 = dish.foodCount1;
            held.foodId2 = dish.foodId2;
            held.foodCount2 = dish.foodCount2;
            held.cookingRuleId = dish.cookingRuleId;
            Instance.SavePlayerData();
            // Runs after the save, so the listener finds the new dish already in the pan.
            cooked?.Invoke();
            Dismiss();
        }
    }
}

public static class CookingDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CookingDialog ShowCookingDialog() => dialogs._NewDialog<Review.CookingDialog>("Prefabs/Yard/Cooking/CookingUI");
    }
}
