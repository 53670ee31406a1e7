using Engine;
using KVX;
using QVFW;
using static Definition.Store;

namespace Review
{
    /// <summary>Shows rewards that jump out of a box. It only shows them: the player has received them before.</summary>
    public class PickUpController2 : Zodizi.BaseDialog
    {
        private const int PlainBox = 0, MailBox = 1, MasterBox = 2, DayBox = 3;

        private readonly List<Shown> cells = [];
        private int boxLook;

        /// <summary>The coins of a match or of a day.</summary>
        public int Coin { get; private set; }

        /// <summary>The stars of a match or of a day.</summary>
        public int Star { get; private set; }

        /// <param name="type">The look of the box of a match. Other boxes have their own look.</param>
        public void InitData(OpenBoxProduct pProduct, int type)
        {
            cells.Clear();
            boxLook = PlainBox;
            Coin = 0;
            Star = 0;
            if (!string.IsNullOrEmpty(pProduct.matchReward))
            {
                boxLook = type;
                (Coin, Star) = AddMail(ThisFunction.SplitVerticalLine(pProduct.matchReward), ',');
            }
            else if (!string.IsNullOrEmpty(pProduct.masterChallengeReward))
            {
                boxLook = MasterBox;
                AddAll(ThisFunction.SplitComma(pProduct.masterChallengeReward)
                    .Select(Reward.OfMasterChallenge).Where(r => r.Ware != Ware.MasterBox));
            }
            else if (!string.IsNullOrEmpty(pProduct.mailReward))
            {
                boxLook = MailBox;
                AddMail(ThisFunction.SplitComma(pProduct.mailReward), '_');
            }
            else if (!string.IsNullOrEmpty(pProduct.winResultReward))
            {
                boxLook = DayBox;
                (Coin, Star) = AddAll(ThisFunction.SplitComma(pProduct.winResultReward).Select(Reward.OfDay));
            }
            else
                AddBox(pProduct);
        }

        /// <summary>Shows a present with goods of the cafe, not of the hall.</summary>
        public void InitPresent(List<Dialog3D.BigRewardOutput> rewards)
        {
            boxLook = MailBox;
            cells.AddRange(rewards.Select(reward => new Shown(Gloabal.Rule.LoadGoodsSpriteById(reward.type, reward.id),
                Gloabal.Rule.GetGoodsDetailInfo((int)reward.type, reward.id).name, int.CreateSaturating(reward.num))));
        }

        private protected void InitPresent(IEnumerable<Reward> rewards)
        {
            boxLook = MailBox;
            AddAll(rewards);
        }

        protected override void OnDialogStart()
        {
            var box = World.Templates.Make("du/box/openbox", Object).Get<openbox>()!;
            box.K_img = [.. cells.Select(cell => cell.Picture)];
            box.K_name = [.. cells.Select(cell => cell.Name)];
            box.K_number = [.. cells.Select(cell => cell.Number)];
            box.K_bar_max = [.. cells.Select(cell => cell.BarLimit)];
            box.K_bar_value = [.. cells.Select(cell => cell.BarValue)];
            box.OnCallCollectClick(() =>
            {
                AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.OpenDayGift_ButtonSound);
                Dismiss();
            });
            box.open(boxLook);
        }

        private (int Coins, int Stars) AddMail(string[] entries, char separator) => AddAll(
            from entry in entries
            let row = ThisFunction.SplitTrim(entry, separator).FirstOrDefault("")
            where !Ware.IsOnlySold(row)
            select Reward.OfMail(entry, separator));

        /// <summary>
        /// Adds the rewards, with coins and stars at the end. If coins or stars are listed more than once, the last amount counts.
        /// </summary>
        private (int Coins, int Stars) AddAll(IEnumerable<Reward> rewards)
        {
            int coins = 0;
            int stars = 0;
            foreach (var (ware, id, count) in rewards)
            {
                if (ware == Ware.Coin)
                    coins = count;
                else if (ware == Ware.Star)
                    stars = count;
                else if (ware != null)
                    Add(ware, id, count);
            }

            if (coins > 0)
                Add(Ware.Coin, "", coins);
            if (stars > 0)
                Add(Ware.Star, "", stars);

            return (coins, stars);
        }

        private void AddBox(OpenBoxProduct box)
        {
            foreach (var (id, count) in OpenBoxProduct.Counted(box.seeds))
                Add(Ware.Seed, id, count);
            foreach (var (id, count) in OpenBoxProduct.Counted(box.goodsFragments))
                AddFragments(id, count, box.fragToGoodsCount);
            foreach (var (id, count) in OpenBoxProduct.Counted(box.fishfoods))
                Add(Ware.Bait, id, count);
            if (box.star > 0)
                Add(Ware.Star, "", box.star);
        }

        /// <summary>Shows fragments with a bar that fills up, and behind them the things that they have made whole.</summary>
        /// <param name="madeWhole">As in <see cref="OpenBoxProduct.fragToGoodsCount"/>.</param>
        private void AddFragments(string id, int count, string madeWhole)
        {
            int limit = Ware.GoodsRow(id)?.fragLimit ?? 0;

            // The box's fragments are in the bag already. The bar begins with what was there before.
            int before = (Util.GetListDataById(id, ResourceManager.Instance.PlayerData?.bag.ownedfrags)?.count ?? 0) - count;

            // Below 0, some have made whole things and left the bag: they are added here again.
            while (before < 0 && limit > 0)
                before += limit;

            Add(Ware.Goods, id, count, limit, before);
            var pairs = ThisFunction.SplitComma(madeWhole).Select(pair => ThisFunction.SplitTrim(pair, '-'));
            if (pairs.FirstOrDefault(pair => pair.FirstOrDefault() == id) is [_, var wholeCount, ..])
                Add(Ware.Goods, GameRule.Cat.FragIdToGoodId(id), Cell.Number(wholeCount));
        }

        private void Add(Ware ware, string id, int count, int barLimit = 0, int barValue = 0)
        {
            if (ware.PictureOf(id) is { } picture)
                cells.Add(new(picture, ware.NameOf(id), count, barLimit, barValue));
        }

        private sealed record Shown(Picture? Picture, string Name, int Number, int BarLimit = 0, int BarValue = 0);
    }
}

public static class PickUpController2Entry
{
    extension(DialogManager dialogs)
    {
        public Review.PickUpController2 ShowPickUpDialog2() =>
            dialogs._NewDialog<Review.PickUpController2>("Prefabs/Yard/PickUpDialog2", DialogVantor.Layer.L_2, overlay: PopupOverlay.Clear);
    }
}
