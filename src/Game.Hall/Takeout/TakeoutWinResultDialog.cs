/*
 * Fills the dialog for a day's takeout orders: one row for each customer, and a bill with the
 * day's totals. SetData has to run before OnDialogStart, which reads Result and, through the rows,
 * isDouble. OnDialogStart also has a lasting effect, as KeepRecord raises and saves the player's
 * best income while the bill is filled in.
 */
using System.Globalization;
using Engine;
using KVX;
using SkiaSharp;
using static Definition.Store;

namespace Review
{
    /// <summary>Shows the customers' reviews of their deliveries, and the bill.</summary>
    public sealed class TakeoutWinResultDialog : DayResultDialog
    {
        private const float ShortRow = 250, LongRow = 296;

        private static readonly SKColor red = new(242, 79, 52);

        private bool isDouble;

        /// <param name="pIsDouble">Whether the prices contain twice the coins, as the shop was at its most popular.</param>
        public void SetData(DayCache pDayCache, bool pIsDouble)
        {
            SetData(pDayCache);
            isDouble = pIsDouble;
        }

        protected override void OnDialogStart()
        {
            var result = Result.takeoutWinResultData;
            var bill = Bill.Need("orderPanel");
            Object.Write("orderCountPanel/orderCount", $"{result.customerList.Count}");
            AddCustomerList(result.customerList);
            bill.Need("resultPanel/coinPanel/coin/newLine").ActiveSelf = KeepRecord(Result.dayIncome);
            bill.Write("resultPanel/firePanel/fireCount", result.heat.Signed());
            bill.Write("resultPanel/coinPanel/coinCount", Result.dayIncome.Signed());
            bill.Write("burdeningPanel/Text", $"-{result.cost}");
            bill.Write("tipPanel/Text", $"+{result.income}");
            AnimPlay();
        }

        /// <summary>
        /// The rows are filled through a callback that reads the list when it runs, so the list
        /// must not change while the dialog is shown. Row index 0 is shown as order 1.
        /// </summary>
        private void AddCustomerList(List<TakeoutCustomerData> customers) =>
            Object.Need<RowsView>("orderPanel").Show(customers.Count, row => AddOrder(row.Object, customers[row.Index], row.Index + 1));

        private void AnimPlay()
        {
            Print((160, 0.7f), (415, 1.5f));
            RevealOk(2);
        }

        /// <summary>Saves a new record income. Returns whether it is one.</summary>
        private static bool KeepRecord(int income)
        {
            // Only a strictly higher income counts: with a record of 500, a day of 500 returns
            // false and saves nothing.
            var records = ResourceManager.Instance;
            if (income <= records.PlayerData!.maxCoinRecord)
                return false;

            records.PlayerData.maxCoinRecord = income;
            records.SavePlayerData();
            return true;
        }

        private void AddOrder(SceneObject row, TakeoutCustomerData order, int number)
        {
            var top = row.Need("Panel/topPanel");
            var sums = row.Need("Panel/bottemPanel/resultPanel");
            bool isReturned = order.chargeback == 1;
            top.Write("num", $"{number}");
            top.Write("time", GameRule.Time.currentTime.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture));
            top.Write("name", order.customerName);
            top.Write("orderName", order.foodName);
            top.Need("chargeback").ActiveSelf = isReturned;
            // The review has to be written before its lines are counted, as the height follows
            // from the new text: 250 for one line, 296 for more.
            row.Rect!.SetHeight(top.Write("namePanel/contentName", order.word).Get<Text>()!.LineCount > 1 ? LongRow : ShortRow);
            AddStar(row.Need("Panel/bottemPanel"), order.star);

            var heat = sums.Write("firePanel/fireCount", order.heat.Signed());
            if (isDouble)
                heat.Get<Text>()!.Tint = red;

            // With isDouble, cupPrice already holds twice the coins, so the row shows half of it
            // beside the double sign: 60 becomes +30. A returned order shows +0 and no sign.
            sums.Need("coinPanel/double").ActiveSelf = isDouble && !isReturned;
            sums.Write("coinPanel/coinCount", $"+{(isReturned ? 0 : order.cupPrice / (isDouble ? 2 : 1))}");
        }

        private static void AddStar(SceneObject panel, int stars)
        {
            // The first children up to the number of stars get picture "1", the others "0"; 3
            // stars light indexes 0 to 2.
            foreach (var (index, star) in panel.Need("starPanel").Children.Index())
                star.Get<Image>()!.Picture = ResourceManager.GameStore.LoadTakeoutStar(index < stars ? "1" : "0");

            panel.Write("contentName", stars switch { < 3 => "差评", 3 => "较好", 4 => "满意", _ => "非常满意" });
        }
    }
}

public static class TakeoutWinResultDialogEntry
{
    extension(DialogManager dialogs)
    {
        // Returns the dialog so that the caller can hand it the day through SetData.
        public Review.TakeoutWinResultDialog ShowTakeoutWinResultDialog() =>
            dialogs._NewDialog<Review.TakeoutWinResultDialog>("Prefabs/ZodiziHouse/TakeOut/TakeoutWinResultDialog");
    }
}
