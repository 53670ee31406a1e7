/*
 * Sets up the screen before a level from the level's kind and day, and turns the player's clicks
 * into a single outcome, confirmed or cancelled. OnDialogStart reads Day to make the CatChoice, so
 * Day has to be set before the dialog starts. The OK button leads through OnOkClick, which may
 * first offer an advert in a match, to CommonClick, which saves the choice and calls the confirm
 * callback. The cancel button and Escape both end in Cancel. The two ends share isDecided, so the
 * one that comes first shuts out the other.
 */
using System.Collections;
using Engine;
using KVX;
using static GameTypeEnum;

namespace Review
{
    /// <summary>
    /// Opens before a level. The player seats two cats at the bar, and begins the level or goes back. Whoever opens the dialog takes the
    /// power.
    /// </summary>
    public sealed partial class CatSelectionDialog3 : Zodizi.BaseDialog
    {
        private const string GuideLine = "Kitty它们可是多才多艺的，记得要带上它们";

        private CallConfirmCatSelect? confirmed;
        private Action? cancelled;
        private CatChoice choice = null!;
        private GameTypeEnum kind;
        /// <summary>
        /// Needed because clicks can still arrive after the outcome is settled: the dialog stays
        /// open while the price rises, and an advert offer calls CommonClick later.
        /// </summary>
        private bool isDecided;

        private static DialogManager Popups => DialogManager.Instance;
        private static ResourceManager Records => ResourceManager.Instance;
        private static GameController Level => GameController.Instance;

        /// <param name="usePower">False when an advert has paid for the level.</param>
        public delegate void CallConfirmCatSelect(bool usePower);

        [NotASetting]
        public int Day { private get; set; } = 1;

        private SceneObject Ui => Object.Need("Mask/UI");

        private Button OkButton => Ui.Need<Button>("Buttons/btn_ok");

        /// <summary>
        /// Worked out anew at each read and always with power, so it is the full price even when an
        /// advert pays.
        /// </summary>
        private int Price => Level.PartOf(CatsController.PriceOfStart(usePower: true));

        // The price that rises from the button. That of a challenge doesn't.
        private int ShownPrice => kind == ChallengeLevel ? 0 : Price;

        /// <summary>
        /// A second call replaces the first callback, whereas OnCancelSelect adds to the callbacks
        /// already there.
        /// </summary>
        public void OnConfirmSelect(CallConfirmCatSelect callback) => confirmed = callback;

        public void OnCancelSelect(Action callback) => cancelled += callback;

        public Button GetCancelButton() => Ui.Need<Button>("btn_cancel");

        /// <summary>
        /// Lets the shop's assistant explain the choice of cats. The frame waits for it, as a player who peeks below the dialog ends the
        /// dialog's own routines.
        /// </summary>
        public void ShowGuide() => uDlg.After(1, () =>
        {
            var guide = Ui.Need("guide");
            guide.ActiveSelf = true;

            // Without user data the comparison with 0 is false, so the woman is shown.
            bool isMan = Records.UserData?.sex == 0;
            guide.Need("People/Man").ActiveSelf = isMan;
            guide.Need("People/Women").ActiveSelf = !isMan;
            var line = guide.Need<Text>("Bubble/Text");
            line.Text = GuideLine;
            line.TypeOut();
        });

        protected override void OnDialogAwake()
        {
            GetCancelButton().AddClickMethod(Cancel, system: false, SoundAudioEnum.Dialog_CloseSound);
            Ui.Need<Button>("Buttons/btn_askhelp").AddClickMethod(() => Popups.ShowWantHelpDialog());
            OkButton.Clicked.Add(OnOkClick);
        }

        protected override void OnDialogStart()
        {
            // Must come first: the choice, the title and the price texts below all depend on the
            // kind.
            kind = Level.GetGameType();
            choice = new CatChoice(kind, Day);
            ShowTitle();
            Ui.Write("price", PriceInWords());
            Ui.Need("Buttons/btn_askhelp").ActiveSelf = GameRule.Friend.CanAskForHelp;
            LoadTopBarCat();
            MoveSelectArrow(CatChoice.SkillSlot);
            FilterPrepareCats3(CatChoice.SkillSlot);
            ShowNewIcon(true);
            CheckOkButtonState();
            if (kind != GameMatchLevel)
                return;

            AinimCatShowHidden();
            InitMatchRankPanel();
        }

        protected override void OnDialogDestroy() => detail.Alive()?.Dismiss();

        protected override bool OnSystemAction(int action, object? obj)
        {
            // Other actions are left unhandled. Escape is reported as handled even when Cancel
            // does nothing because the outcome is settled.
            if (action != (int)Broadcast.Action.Input_Escape)
                return false;

            Cancel();
            return true;
        }

        private void ShowTitle()
        {
            bool isDay = kind is NormalLevel or HelpLevel;
            Ui.Need("DayFrame/Text1").ActiveSelf = Ui.Need("DayFrame/Text2").ActiveSelf = isDay;
            // The guarded case has to stay on top, or normal and help levels would fall through to
            // the last text. For Day 12 it gives "12".
            Ui.Need<Text>("DayFrame/Text").Text = kind switch
            {
                _ when isDay => $"{Day}",
                UnlockZodiziLevel => "咖啡挑战关",
                ChallengeLevel => "大师挑战关",
                GameAdvancedLevel => "进阶教学",
                GameMatchLevel => "比赛关",
                _ => "选择猫咪",
            };
        }

        /// <summary>Who wins gets the power back, except in a match.</summary>
        private string PriceInWords() => Price switch
        {
            < 1 => "",
            var price when kind == GameMatchLevel => $"开始要用{price}点体力",
            var price => $"开始要用{price}点体力，过关就还给你",
        };

        private void Cancel()
        {
            if (isDecided)
                return;

            isDecided = true;
            Dismiss();
            cancelled?.Invoke();
        }

        private void OnOkClick()
        {
            // The advert is only tried in a match. Once it is offered, nothing is settled here:
            // the offer's own buttons call CommonClick with or without power.
            if (kind != GameMatchLevel || !OfferAdvert())
                CommonClick(usePower: true);
        }

        private void CommonClick(bool usePower)
        {
            if (isDecided)
                return;

            isDecided = true;
            choice.Save();

            // A price of 5 is shown rising before the dialog closes. A challenge has a shown price
            // of 0, so it closes at once, though the callback below still gets usePower as true.
            if (usePower && ShownPrice is > 0 and var price)
                Run(DelayEnter(price));
            else
                Dismiss();

            // Called right after the routine is started, so the opener doesn't wait for the price
            // to finish rising.
            confirmed?.Invoke(usePower);
        }

        /// <summary>Shows the level's price in power rising from the button, and then closes the dialog.</summary>
        private IEnumerator DelayEnter(int price)
        {
            var shield = Popups.ShowShieldDialog();
            var power = OkButton.Object.Need("power");
            power.ActiveSelf = true;
            power.Write("Text", $"-{price}");
            power.ScaleTo(1, 0.6f).From(0).Ease(Ease.OutQuart);
            power.MoveYTo(power.LocalPosition.Y + 86, 0.9f).After(0.6f);
            power.FadeTo(0, 0.9f).After(0.6f);
            // Covers both stages: 0.6 seconds of growing and then 0.9 of rising and fading. Change
            // this together with those times.
            yield return Wait.Seconds(1.5f);
            shield.Dismiss();
            Dismiss();
        }
    }
}

public static class CatSelectionDialog3Entry
{
    extension(DialogManager dialogs)
    {
        public Review.CatSelectionDialog3 ShowCatSelectionDialog3() =>
            dialogs._NewDialog<Review.CatSelectionDialog3>("Prefabs/CatSelection/CatSelection3", DialogVantor.Layer.L_1_Low).PeekBelow();
    }
}
