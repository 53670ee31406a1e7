/*
 * Lets the player refill power from bottles, or from coins through a panel that is kept hidden,
 * and counts down to full power. A tap on a bottle goes through Use, which opens the shop, shows a
 * toast, asks about waste or drinks at once. Each gain is saved, announced to the main view and
 * then shown by ShowGain, which calls Refresh. Refresh redraws the bottles and restarts the timer,
 * whose ticks run ShowPower until no time is left.
 */
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Shows how much power the player has and when it is full again. Bottles of power in the bag can be used here.</summary>
    public sealed class ReplenishEnergyDialog : Zodizi.BaseDialog
    {
        private const int Full = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;
        private const int CoinsPerPoint = 100;
        private const float ToastDrop = 40, Filling = 0.4f;

        /// <summary>
        /// The order matters: the index of an entry picks its button, so the first entry belongs to
        /// btn_bottle1 and the third to btn_bottle3.
        /// </summary>
        private static readonly (string Id, int Power)[] bottles = [("15", 1), ("16", 5), ("17", 30)];

        private readonly TimerTool timer = new();
        private ToastAnimTool2 toast = null!;
        private Vector2 toastPlace;

        private static Store.Player Player => Instance.PlayerData!;

        /// <summary>
        /// Clamped to the range from 0 to Full, so that the bar, the price and the waste stay
        /// sensible even if the stored value lies outside it.
        /// </summary>
        private static int Power => Math.Clamp(Player.power, 0, Full);

        /// <summary>What all bottles of the bag bring together.</summary>
        internal static int PowerInBottles => bottles.Sum(bottle => bottle.Power * CountOf(bottle.Id));

        /// <summary>
        /// Follows the current power and is worked out anew on each read: with 5 points missing it
        /// is 500, and at full power 0.
        /// </summary>
        private static int Price => (Full - Power) * CoinsPerPoint;

        private Image Bar => Object.Need<Image>("middlePanel/barBg/Fill");

        protected override void OnDialogAwake()
        {
            toast = new(this);
            // The resting place is kept because every toast moves the sign; ShowToast starts from
            // this value instead of from wherever the sign is.
            toastPlace = Object.Need("toastImg").Rect!.Offset;
            AddClick_Close("btn_close");

            // At present, power isn't sold for coins.
            Object.Need("buttonPanel").ActiveSelf = false;
            AddClick_Close("buttonPanel/btn_unReplenish");
            Object.Need<Button>("buttonPanel/btn_replenish").AddClickMethod(Replenish);

            foreach (var (index, (id, power)) in bottles.Index())
            {
                var cell = CellOf(index);
                cell.Draw("img", GameStore.LoadGoodsPicture(id));
                cell.Write("power", $"+{power}");
                cell.Get<Button>().AddClickMethod(() => Use(id, power));
            }
        }

        protected override void OnDialogStart() => Refresh();

        /// <summary>
        /// The timer's tick draws on this popup, so it must not outlive it.
        /// </summary>
        protected override void OnDialogDestroy() => timer.StopTimer();

        /// <summary>
        /// A bottle without an entry in the bag counts as 0.
        /// </summary>
        private static int CountOf(string bottle) => Util.GetListDataById(bottle, Player.bag.ownedPowerBottles)?.count ?? 0;

        private static int SecondsUntilFull() => SecondsUntil(Full);

        /// <summary>How long it takes until so much power has come back by itself.</summary>
        internal static int SecondsUntil(int power)
        {
            if (Power >= power)
                return 0;

            int untilNext = Instance.GameCache!.TimerCacheData!.zodiziHouseTime;
            // The next point comes after untilNext, and each further one takes a whole interval.
            // From 10 to 12 points with 40 seconds left that is (12 - 1 - 10) = 1 interval plus 40
            // seconds.
            return Math.Max(0, ((power - 1 - Power) * PowerTimerTool.Interval) + untilNext);
        }

        private SceneObject CellOf(int index) => Object.Need($"bottlePanel/btn_bottle{index + 1}");

        private void Use(string bottle, int power)
        {
            // The count is checked before the power, so a tap on a bottle that the player lacks
            // leads to the shop even at full power. The counts are drawn again when the shop
            // closes, as some may have been bought.
            if (CountOf(bottle) < 1)
            {
                PropShopDialog1.Open(EmailRewardType.PowerBottle, bottle).OnDismiss(() => this.Alive()?.Refresh());
            }
            else if (Power == Full)
            {
                ShowToast();
            }
            else if (Power + power > Full)
            {
                // Only what goes beyond Full is lost: with 3 points missing, a bottle of 5 wastes
                // 2. A bottle that fits exactly is drunk without a question.
                AskToWaste(Power + power - Full, () => Drink(bottle, power));
            }
            else
            {
                Drink(bottle, power);
            }
        }

        private static void AskToWaste(int wasted, Action drink)
        {
            var question = DialogManager.Instance.PopupMessageDialog(
                $"再有 {Full - Power} 点体力就满了，\n现在喝会浪费 {wasted} 点。还要喝吗？", DialogManager.PopupMessageType.Cancel_Ok);
            question.OnRightButtonClick(() =>
            {
                question.Dismiss();
                drink();
            });
        }

        private void Drink(string bottle, int power)
        {
            // While the question stood, power may have come back, or the popup may have gone.
            if (IsDestroyed || CountOf(bottle) < 1 || Power == Full)
                return;

            // Both changes are made with autosave off and followed by a single save, so that the
            // gained power and the used bottle, counted as -1, are written together.
            ClientDefineFunction.AddPower(Player, power, autosave: false);
            GameStore.BuyPowerBottle(bottle, -1, pAutoSave: false);
            ClientDefineFunction.Save(Player);
            GameRule.Task.MakeStatistics(AchievementType.Count_PowerBottle, 1);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_POWER);
            ShowGain();
        }

        private void ShowToast()
        {
            // A toast that is still showing is left to finish, so repeated taps don't throw the
            // sign back to its start.
            if (toast.IsShowing)
                return;

            var sign = Object.Need("toastImg");
            // The sign is shifted by ToastDrop and then moves by the same amount the other way,
            // which brings it back to toastPlace.
            sign.Rect!.Offset = toastPlace + new Vector2(0, ToastDrop);
            sign.MoveYTo(-ToastDrop, 0.5f).Relative().Ease(Ease.OutQuad);
            toast.Show(sign, 1);
        }

        private void Replenish()
        {
            if (Player.allIncome < Price)
            {
                AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.BuyNoMoneySound);
                DialogManager.Instance.ShowRechargePromptDialog().Object
                    .Write("Frame/words", $"还差 {Price - Player.allIncome} 金币，\n要去商店换一些吗？");
                return;
            }

            // The coins must be taken before the power is set, because Price depends on the power
            // and would be 0 once that is full.
            ClientDefineFunction.AddCoin(Player, -Price, autosave: false);
            Player.power = Full;
            ClientDefineFunction.Save(Player);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_POWER);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_COIN);
            ShowGain();
        }

        private void ShowGain()
        {
            var bar = Bar;
            // Read before Refresh, which sets the bar to its new fill at once. The tween then runs
            // from the old fill to that new one.
            float before = bar.FillAmount;
            Object.Need("middlePanel/bolt").PunchScale(new(0.3f), Filling);
            Refresh();
            World.Tweens.Value(before, bar.FillAmount, Filling, share => bar.FillAmount = share, bar.Object);
        }

        private void Refresh()
        {
            Object.Write("buttonPanel/btn_replenish/moneyBg/Text", $"{Price}");
            foreach (var (index, (id, _)) in bottles.Index())
            {
                var cell = CellOf(index);
                int count = CountOf(id);
                cell.Need("redNum").ActiveSelf = count > 0;
                cell.Need("add").ActiveSelf = count < 1;
                cell.Write("redNum/Text", $"{count}");
                cell.Write("use/label", count > 0 ? "使用" : "购买");
            }

            // Refresh runs again after each gain or visit to the shop, so the earlier countdown is
            // stopped before a new one starts from the current power.
            timer.StopTimer();
            timer.OnTick(ShowPower);
            // The method itself is handed over, not its result, so the time is worked out when the
            // timer asks for it.
            timer.OnCustomOfflinePassed(SecondsUntilFull);
            timer.StartTimer(SecondsUntilFull(), thisUpdate: false);
            // Draws the state right away instead of leaving the old texts until a tick comes.
            ShowPower(timer.tickCount);
        }

        /// <summary>
        /// The power is read anew on every call, so points that come back while the popup is open
        /// appear too. At zero seconds the time gives way to the sign for full power and the timer
        /// stops.
        /// </summary>
        private void ShowPower(int seconds)
        {
            Object.Write("middlePanel/barBg/Text", $"{Power}/{Full}");
            Bar.FillAmount = (float)Power / Full;
            Object.Write("middlePanel/timePanel/lbl_time", Function.Math.FormatTime(seconds));
            Object.Need("middlePanel/timePanel").ActiveSelf = seconds > 0;
            Object.Need("middlePanel/lbl_full").ActiveSelf = seconds <= 0;
            if (seconds <= 0)
                timer.StopTimer();
        }
    }
}

public static class ReplenishEnergyDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ReplenishEnergyDialog ShowReplenishEnergyDialog() =>
            dialogs._NewDialog<Review.ReplenishEnergyDialog>("Prefabs/ZodiziHouse/ReplenishEnergyUI");
    }
}
