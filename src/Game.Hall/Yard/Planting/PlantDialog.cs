/*
 * Offers the seeds of the seed table with the player's stock of each, and reports the chosen one
 * through a callback. The caller sets the plot with InitData and the callback with OnCallPlant
 * before the player chooses. InitItemClick then checks the stock, invokes the callback, takes one
 * seed and closes the dialog.
 */
using ClientDefine.Editor;
using Engine;
using KVX.Define;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Lets the player choose a seed, and takes it from the bag. The caller plants it.</summary>
    public sealed class PlantDialog() : StockDialog("btn_seed")
    {
        private CallPlant? plant;

        public delegate void CallPlant(string seedId);

        /// <summary>The plot that the seed is for.</summary>
        public int plantIdx { get; private set; }

        private protected override Ware Ware => Ware.Seed;

        protected override IEnumerable<BaseProperty> Kinds => Instance.VegetableSeedEditData!.datas;

        protected override IEnumerable<BaseOwnedProperty> Stock => Bag.ownedVegetableSeeds;

        public void InitData(int plot) => plantIdx = plot;

        public void OnCallPlant(CallPlant callback) => plant = callback;

        protected override void OnDialogStart()
        {
            base.OnDialogStart();
            Object.Need<Button>("UI/bottomPanel/btn_help").AddClickMethod(() => DialogManager.Instance.ShowExplainPlantDialog());
            // The stock may have changed in the shop, so the counts are drawn again when it
            // closes, unless this dialog is gone by then.
            Object.Need<Button>("UI/bottomPanel/btn_shop").AddClickMethod(
                () => PetShopDialog1.OpenForHouse(
                    PetShopDialog1.BigTabType.Consume, PetShopShelves.SeedsTag, closed: () => this.Alive()?.ShowCounts()));
            // Cells and seeds are paired by position, which holds only while the cells follow the
            // order of Kinds, the same table. Zip stops at the shorter of the two.
            foreach (var ((cell, id), seed) in Cells.Zip(Instance.VegetableSeedEditData!.datas))
            {
                cell.Draw("timeBg/tabImg", GameStore.LoadYardSeedTabPicture(id));
                cell.Write("timeBg/Text", seed.time);
            }
        }

        protected override void InitItemClick(string id)
        {
            // Without stock the dialog stays open, and neither the callback nor the bag is
            // touched.
            if (CountOf(id) < 1)
            {
                Say("种子数量不足");
                return;
            }

            plant?.Invoke(id);
            AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.FeedingSound);
            Take(id, 1);
            Dismiss();
        }
    }
}

public static class PlantDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.PlantDialog ShowPlantDialog() => dialogs._NewDialog<Review.PlantDialog>("Prefabs/Yard/Plant/PlantUI");
    }
}
