/*
 * Offers extra steps when a level is about to be lost, and reports the choice through two
 * callbacks. The caller opens the dialog, sets the callbacks and TooLittle, and then passes the
 * materials to SetData. Paying coins, using a skip and watching an advert all end in Give, which
 * hands over the steps and closes the dialog; the close button runs the other callback instead.
 * The field skips ties the left button's caption to what a click on it does.
 */
using ClientDefine;
using Engine;
using GameScene;
using KVX;

/// <summary>How far the drink had come when the player ran out of steps.</summary>
public sealed class NoStepFailed4GameMatchInfo
{
    public List<GameScene.Rule.GameVisitorZodiziInfo> infos = [];
}

namespace GameScene
{
    public static partial class Rule
    {
        /// <summary>One of the materials of the drink that is being made.</summary>
        public sealed class GameVisitorZodiziInfo
        {
            public int type;
            public int level;
            public int had; // 1 when it is in place
        }
    }
}

namespace Review
{
    /// <summary>Offers more steps, for coins or an advert, before a level is lost. The callbacks add the steps, or end the level.</summary>
    public sealed class AdAddStepDialog : Zodizi.BaseDialog
    {
        internal const int StepsForCoins = 5;
        private const int Price = 500, StepsForAdvert = 3;

        private AddStep? mAddStep;
        private CloseDialog? mCloseDialog;
        private bool skips;

        public delegate void AddStep(int step);

        public delegate void CloseDialog();

        public bool showCoinUI { get; set; }

        public bool showStarUI { get; set; }

        /// <summary>The material of which too little is left, whatever steps are added. Null when they may help.</summary>
        internal string? TooLittle { get; set; }

        public void SetAddStep(AddStep callback) => mAddStep = callback;

        public void SetCloseDialog(CloseDialog callback) => mCloseDialog = callback;

        public void InitDialog(NoStepFailed4GameMatchInfo info) => SetData(info);

        public void SetData(NoStepFailed4GameMatchInfo info)
        {
            // The caption is written here as well as on each new hour, so skips has a value as
            // soon as the materials are set.
            ShowSkips();
            int ready = info.infos.Count(material => material.had == 1);
            // TooLittle is read only here, so setting it after this call changes nothing.
            // Otherwise the count decides: with three materials of which one is in place, the text
            // says one is ready and two are missing; with none in place it warns that steps alone
            // may not be enough.
            Object.Write("Frame/words", TooLittle != null ? $"剩下的{TooLittle}不够了，光加步数做不完"
                : ready > 0
                ? $"已备好 {ready} 样，还差 {info.infos.Count - ready} 样。加几步接着做？"
                : $"{info.infos.Count} 样料都还没备好，只加几步不一定做得完");

            // Zip stops at the shorter side: slots beyond the materials keep the state they had,
            // and materials beyond the slots aren't drawn.
            foreach (var (slot, material) in Object.Need("CenterBar/bg").Children.Zip(info.infos))
            {
                slot.ActiveSelf = true;
                slot.Draw("material", World.Pictures.Find(CellContent.PictureOf(material.type, material.level)));
                slot.Write("level", $"{material.level}");
                slot.Need("over").ActiveSelf = material.had == 1;
            }
        }

        public void CheckSkipAdTimes() => AdSkips.Refill();

        public void CostAdSkipLeftTimes() => AdSkips.Spend();

        protected override void OnDialogAwake()
        {
            CheckSkipAdTimes();
            DisableEsc();
            Object.Need<Button>("Bottom/btn_left").AddClickMethod(WatchOrSkip);
            Object.Need<Button>("Bottom/btn_right").AddClickMethod(PayCoins);
            Object.Need<Button>("CloseButton").AddClickMethod(() =>
            {
                Dismiss();
                mCloseDialog?.Invoke();
            }, system: false, SoundAudioEnum.Dialog_CloseSound);
        }

        protected override void OnDialogStart() => ShowPurse();

        protected override void OnHourBegan()
        {
            // The refill comes first, so that the caption and skips are taken from the renewed
            // count.
            CheckSkipAdTimes();
            ShowSkips();
        }

        private void ShowSkips()
        {
            // Kept in a field because WatchOrSkip acts on it: the click does what the caption
            // promised, even if the count has changed since.
            skips = AdSkips.Left > 0;
            Object.Need<Text>("Bottom/btn_left/txt").Text = skips ? $"今日还剩跳过次数 {AdSkips.Left}"
                : AdSkips.HasCard ? "跳过次数用完了，看一段节目"
                : "看一段节目";
        }

        private void ShowPurse() => Object.Need<Purse>("Frame_Top").Show(showCoinUI, showStarUI);

        /// <summary>
        /// Both ways give 3 steps. An advert that is broken off never reaches Give, so the dialog
        /// stays open and the player can choose again.
        /// </summary>
        private void WatchOrSkip()
        {
            if (skips)
            {
                CostAdSkipLeftTimes();
                Give(StepsForAdvert);
            }
            else
                ADManager.Instance.Watch(AdPlace.AddStep, () => Give(StepsForAdvert));
        }

        private void PayCoins()
        {
            var player = ResourceManager.Instance.PlayerData!;
            // A purse of exactly 500 is enough and buys 5 steps. With 499 nothing is taken, the
            // shop opens, and this dialog stays open so that the player can press the button
            // again.
            if (player.allIncome >= Price)
            {
                ClientDefineFunction.AddCoin(player, -Price, autosave: true);
                Give(StepsForCoins);
                return;
            }

            var shop = PropShopDialog1.Open(EmailRewardType.Coin);
            // This dialog may be gone by the time the shop reports back; Alive then gives null and
            // the purse isn't redrawn.
            shop.SetCallBackRefresh(() => this.Alive()?.ShowPurse());
            Shortage.TellOfCoins(shop, Price);
        }

        private void Give(int steps)
        {
            mAddStep?.Invoke(steps);
            Dismiss();
        }
    }
}

public static class AdAddStepDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.AdAddStepDialog ShowAdAddStepDialog() =>
            dialogs._NewDialog<Review.AdAddStepDialog>("Prefabs/Yard/AD/AdAddStepDialogUI");
    }
}
