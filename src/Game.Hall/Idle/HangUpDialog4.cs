/*
 * Fills the popup of the idle income, which has two states: a countdown while no hour is complete,
 * and a list of earnings otherwise. InitData empties the bars and ShowContent picks the state.
 * When waiting, the timer's ticks refresh the bar, the coins and the text through UpdateTimeText.
 * With full hours, opening already pays through IdleIncome.Collect, and RollIn then fills the bars
 * one after another.
 */
using System.Collections;
using Engine;
using KVX;
using ZodiziHouseScene;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Shows the present hour in which the cats mind the shop, or pays for their full hours.</summary>
    public sealed class HangUpDialog4 : Zodizi.BaseDialog
    {
        private const int Piles = 5;
        /// <summary>
        /// Keeps a bar visible when its hour has hardly begun.
        /// </summary>
        private const float LeastShare = 0.12f;
        /// <summary>
        /// Seconds for a whole bar. A smaller share takes proportionally less, so 0.4 takes 0.2
        /// seconds.
        /// </summary>
        private const float FullBarTime = 0.5f;

        /// <summary>
        /// Stays 0 while the popup only waits, as ShowEarnings alone sets it.
        /// </summary>
        public int AllCoin { get; private set; }

        /// <summary>Whether the popup only explains how the cats earn money, as no hour is complete yet.</summary>
        public bool isDescriptionUI => Waiting.ActiveSelf;

        private SceneObject Waiting => Object.Need("EmptyPanel");

        private SceneObject Earnings => Object.Need("ContentPanel");

        /// <summary>
        /// Builds a new list at each reading. The order of the children is the order of the hours.
        /// </summary>
        private List<Image> Bars => [.. Object.Need("TimePanel/Bars").Children.Select(bar => bar.Need<Image>("img"))];

        private static string DeskCat => Instance.PlayerData!.hungupCat;

        /// <param name="timer">The timer of the hour. The popup replaces its callback; the caller sets it again afterwards.</param>
        public void InitData(HangupTimerTool timer) =>
            InitData(timer, CheckDataTool.GetHangupPowerNumber(CheckDataTool.GetHangupPassedTime()));

        /// <param name="hours">The full hours to pay. At present always 0.</param>
        public void InitData(HangupTimerTool timer, int hours)
        {
            // Has to be read before ShowContent, because Collect sets the player's timestamp to
            // now and the rest of the running hour would be lost.
            int left = timer.tickCount > 0 ? timer.tickCount : CheckDataTool.GetHangupLeftTime(CheckDataTool.GetHangupPassedTime(), 0);
            foreach (var (index, bar) in Bars.Index())
            {
                // Locks appear only when hours are paid. With a limit of 3, the bars 0 to 2 are
                // open and those from 3 on are locked.
                bar.Object.Need("../lock").ActiveSelf = hours > 0 && index >= CheckDataTool.MaxDotCount;
                bar.FillAmount = 0;
            }

            ShowContent(hours, left);
            if (hours > 0)
                return;

            // Writes the time at once instead of leaving the text as it was until the next tick.
            if (timer.tickCount > 0)
                UpdateTimeText(left);

            timer.OnTick(UpdateTimeText);
        }

        protected override void OnDialogAwake()
        {
            AddClick_Close("EmptyPanel/btn_close");
            AddClick_Close("ContentPanel/btn_ok");
        }

        private void ShowContent(int hours, int left)
        {
            Waiting.ActiveSelf = hours < 1;
            Earnings.ActiveSelf = hours > 0;
            Object.Need("TimePanel").Rect!.Offset = Object.Need(hours < 1 ? "EmptyTimePos" : "ContentTimePos").Rect!.Offset;

            if (hours > 0)
            {
                // Collect pays and saves, so each call with full hours is a payment and not just a
                // display.
                ShowEarnings(IdleIncome.Collect(), hours);
                Run(RollIn(hours, ShareOfHour(left)));
                return;
            }

            if (DeskCat.Length > 0)
                CatSelectionDialog3.LoadCatHead(Waiting.Need("Cat/AnimCat"), DeskCat, slotIndex: -1);

            ShowHour(left);
        }

        /// <summary>
        /// With 3600 seconds to the hour, 900 left give 0.75. A value outside the hour counts as a
        /// full bar. The cast prevents a division of whole numbers, which would drop the fraction.
        /// </summary>
        private static float ShareOfHour(int left) => left is < 0 or > CheckDataTool.Hour ? 1 : 1 - (float)left / CheckDataTool.Hour;

        private void ShowHour(int left)
        {
            float share = ShareOfHour(left);
            Bars[0].FillAmount = MathF.Max(LeastShare, share);
            // A share of 0 gives picture 1 and 0.5 gives picture 3. A share of 1 would give 6, so
            // it is held at 5.
            Waiting.Draw("coin", GameStore.LoadHangupCoin(Math.Min((int)(share * Piles) + 1, Piles)));
        }

        private void UpdateTimeText(int left)
        {
            // The timer may still hold this callback when the popup is gone.
            if (IsDestroyed)
                return;

            ShowHour(left);
            Waiting.Write("Time/Text", Function.Math.FormatTime(left));
            if (left <= 0)
                Log.Info($"hangup each complete time:{left}");
        }

        private void ShowEarnings(IdleIncome income, int hours)
        {
            var away = income.Away;
            var list = Earnings.Need<RowsView>("Scroll");
            AllCoin = income.Coins;
            // Collect cuts the time off at the limit, so no minutes are left to show there.
            Earnings.Write("Time/TimeLable/Text",
                away.Hours >= CheckDataTool.MaxDotCount ? $"{away.Hours}小时" : $"{away.Hours}小时{away.Minutes}分钟");
            Earnings.Write("Time/CionLable/Text", $"{AllCoin}");
            Earnings.Need("TipPanel").ActiveSelf = income.WereHungry;
            if (income.WereHungry)
                list.Object.Rect!.SetHeight(Earnings.Need("Scroll_Size").Rect!.Height);

            var pile = GameStore.LoadHangupCoin(Math.Min(hours, Piles));
            var finds = income.Earners.ConvertAll(earner => (Cat: earner.Cat.id, Picture: pile, Count: earner.Coins));
            // The goods come first and under the cat at the desk, which can appear a second time
            // below with its coins.
            if (income.Goods > 0)
                finds.Insert(0, (DeskCat, GameStore.LoadGoodsPicture(income.GoodsId), income.Goods));

            list.Show(finds.Count, row => ShowFind(row, finds[row.Index].Cat, finds[row.Index].Picture, finds[row.Index].Count));
        }

        private static void ShowFind(ListRow row, string catId, Picture? picture, int count)
        {
            // A cat that the player doesn't own has no level, and the row then shows a bare "Lv.".
            var level = GameRule.Cat.GetOwnedCat(catId) is { } cat ? ClientDefineFunction.GetLevelInfo(cat).level : null;
            row.Object.Draw("CatHead/img", GameStore.LoadCatHeadPicture2(catId));
            row.Object.Write("catName", GameRule.Cat.GetCatName(catId));
            row.Object.Write("level/Text", "Lv." + level?.id);
            row.Object.Draw("Reward/icon", picture);

            var number = row.Object.Need<Text>("Reward/num");
            // A count still running from an earlier showing would overwrite the number set below.
            number.StopRoutines();
            number.Text = row.IsNew ? "x0" : $"x{count}";
            if (row.IsNew)
                number.CountUp(count, "x");
        }

        private IEnumerator RollIn(int hours, float running)
        {
            yield return Wait.Seconds(0.3f);
            // Takes the full hours and the running one, within the limit. With 2 hours, a limit of
            // 3 and half an hour running, two bars fill in 0.5 seconds each and the third reaches
            // half in 0.25.
            foreach (var (index, bar) in Bars.Take(Math.Min(hours + 1, CheckDataTool.MaxDotCount)).Index())
            {
                float share = index < hours ? 1 : MathF.Max(LeastShare, running);
                yield return World.Tweens.Value(0, share, share * FullBarTime, value => bar.FillAmount = value, Object).Ease(Ease.Linear);
            }
        }
    }
}

public static class HangUpDialog4Entry
{
    extension(DialogManager dialogs)
    {
        // Only opens the popup. Its content comes with InitData, which the caller runs on the
        // result.
        public Review.HangUpDialog4 ShowHangUpDialog() => dialogs._NewDialog<Review.HangUpDialog4>("Prefabs/ZodiziHouse/HangUp/HangUpUI4");
    }
}
