/*
 * Handles what surrounds the fishing itself: notices, catch tips, help, the way to the shop and
 * the cat on the pier. Texts run through StrPopUpAnimation, either on the shared Notice or on
 * clones of it, which fishingTipsTran holds from oldest to newest. MuYouBaits sets fishing_state
 * to Busy while its notice shows, and FetchBait reads that state together with the notice's
 * visibility to decide whether the shop may open. An open help dialog counts as an interruption.
 */
using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using SkiaSharp;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>The fishing game of the hall's yard. Pulls and nets are graded on a curved track.</summary>
    public sealed partial class FishingDialog : FishingGame
    {
        private const int MostTips = 3;
        private const int WithRod = 1, WithNet = 2;
        /// <summary>
        /// A pop-up takes 0.3 + 1 + 1 = 2.3 seconds in StrPopUpAnimation. NoticeLasts has to stay
        /// longer, or a tip would be destroyed before its text has faded.
        /// </summary>
        private const float PopUpTime = 0.3f, FadeOutTime = 1, NoticeLasts = 2.6f;
        private const string HelpingCat = "16", OldCat = "1";

        private static readonly string noBaits = "木有鱼饵!", noFishingNets = "木有鱼网!", fishStoleBait = "鱼儿偷走了你的鱼饵!";

        private readonly List<SceneObject> fishingTipsTran = [];

        private ExplainFishingDialog? help;

        protected override SceneObject FishBag => Object.Need("FishBag");

        protected override SceneObject SceneCamera => DialogCamera!;

        private Button ShopButton => Object.Need<Button>("btn_shop");

        private SceneObject FishingTips => Object.Need("fishingTips");

        /// <summary>
        /// The field help isn't cleared when its dialog closes, so Alive() decides. The stream of
        /// net fish waits while this is true.
        /// </summary>
        protected override bool IsInterrupted => help.Alive() != null || base.IsInterrupted;

        public void FishingHelp() => help = DialogManager.Instance.ShowExplainFishingDialog();

        /// <summary>Shows a panel with a text for a second, and lets it fade.</summary>
        /// <param name="StrDio">The panel. Its child "Text" has the text.</param>
        /// <param name="Horizontal">The width of the panel.</param>
        public IEnumerator StrPopUpAnimation(SceneObject StrDio, float Horizontal, float popUpTime, float fadeOutTime)
        {
            var text = StrDio.Need<Text>("Text");
            StrDio.ActiveSelf = true;
            // Notice is shown again and again, so the leftovers of its last run go first: the
            // tweens, and below also the alpha of 0 where the fade ended.
            StrDio.StopTweens();
            text.Object.StopTweens();
            StrDio.LocalPosition = StrDio.LocalScale = Vector3.Zero;
            StrDio.Get<Image>()!.Tint = SKColors.White;
            StrDio.GetOrAdd<Group>().Alpha = 1;
            text.Tint = new SKColor(0xff996666);
            StrDio.Rect!.SetWidth(Horizontal);
            StrDio.ScaleTo(1, popUpTime).Ease(Ease.InCubic);
            yield return Wait.Seconds(popUpTime + 1);
            // Remove can destroy a tip during the waits, so the panel is checked again after each
            // one.
            StrDio.Alive()?.FadeTo(0, fadeOutTime).Ease(Ease.OutCubic);
            yield return Wait.Seconds(fadeOutTime);
            StrDio.Alive()?.ActiveSelf = false;
        }

        /// <param name="mode"><see cref="WithRod"/> or <see cref="WithNet"/>.</param>
        /// <param name="FishingSkills">How many fish the rod has landed.</param>
        public IEnumerator FishingTipsOn(int fishNum, int mode, int FishingSkills)
        {
            var tip = Notice.Clone(FishingTips);
            tip.Index = 0;

            string caught = "钓到了" + Util.GetListDataById($"{fishNum}", Instance.FishEditData?.datas)?.name;
            float width = 0;
            // These cases cover the counts that BookCatch returns for the rod, 1 and 2. Another
            // rod count would keep the cloned text and a width of 0.
            if (FishingSkills == 1 || mode == WithNet)
            {
                tip.Need<Text>("Text").Text = caught + "x1";
                width = 370;
            }
            else if (FishingSkills == 2)
            {
                tip.Need<Text>("Text").Text = $"{caught}x2，({GameRule.Cat.GetCatName(HelpingCat)}也帮你抓了一条)";
                width = 900;
            }

            fishingTipsTran.Add(tip);
            Run(StrPopUpAnimation(tip, width, PopUpTime, FadeOutTime));
            // The fourth tip pushes out the oldest.
            if (fishingTipsTran.Count > MostTips)
                Remove(fishingTipsTran[0]);

            yield return Wait.Seconds(NoticeLasts);
            Remove(tip);
        }

        protected override void OnDialogAwake()
        {
            base.OnDialogAwake();
            Object.Need<Button>("FishingHelp").AddClickMethod(FishingHelp);
            ShopButton.AddClickMethod(FetchBait);
        }

        protected override void InitView()
        {
            base.InitView();
            GetBgCat();
        }

        protected override void Chosen()
        {
            // The net hides both figures and the float. Back at a bait, FishGod2 appears only if
            // FishGod is hidden, so this method doesn't put one beside the other.
            if (BaitNow == Net)
                Scene.FishGod.Object.ActiveSelf = Scene.FishGod2.ActiveSelf = Scene.Float2.Object.ActiveSelf = false;
            else if (!Scene.FishGod.Object.ActiveSelf)
                Scene.FishGod2.ActiveSelf = true;
        }

        protected override void Count(AchievementType statistic) => GameRule.Task.MakeStatistics(statistic, 1);

        protected override IEnumerator MuYouBaits(int mu)
        {
            Play(SoundAudioEnum.Fish_NoBaitSound);
            // Stays Busy until the notice has gone. Then mu tells which tool was tried, and the
            // state returns to that one.
            fishing_state = FishingState.Busy;
            Notice.Write("Text", mu == NoNet ? noFishingNets : noBaits);
            Run(StrPopUpAnimation(Notice, 250, PopUpTime, FadeOutTime));
            ShopButton.Object.PunchScale(new(0.25f), 0.6f);
            yield return Wait.Seconds(NoticeLasts);
            fishing_state = mu == NoNet ? FishingState.NetReady : FishingState.RodReady;
        }

        /// <summary>Opens the shop at the chosen bait. During a turn nobody leaves the rod.</summary>
        private void FetchBait()
        {
            // The state is Busy in MuYouBaits too, but its visible notice lets the player through
            // to buy what is missing.
            bool isInTurn = fishing_state is not (FishingState.RodReady or FishingState.NetReady) && !Notice.ActiveSelf;
            if (isInTurn)
                return;

            // The dialog may be gone when the shop closes, hence Alive(). Otherwise the baits are
            // counted again.
            PetShopDialog1.OpenForHouse(
                PetShopDialog1.BigTabType.Consume,
                PetShopShelves.BaitTag,
                closed: () => this.Alive()?.GetNumberOfBaitsInWarehouse()).PointAt($"{BaitNow}");
        }

        private static bool Owns(string catId) => GameRule.Cat.GetOwnedCat(catId) != null;

        private IEnumerator FishStoleBait()
        {
            Notice.Write("Text", fishStoleBait);
            // FishingFail also takes 0.5 + 1 seconds to reach Scene.React, so after an early pull
            // the notice comes with that reaction.
            yield return Wait.Seconds(1.5f);
            Run(StrPopUpAnimation(Notice, 500, PopUpTime, FadeOutTime));
        }

        /// <summary>Shows a cat on the pier. Which one depends on the cats that the player owns.</summary>
        private void GetBgCat()
        {
            var mao = Scene.Root.Need("m").Children;
            // A position among the children of "m". HelpingCat goes first with 2, OldCat alone
            // gives a draw of 0 or 1, and without either it is 1.
            int shown = Owns(HelpingCat) ? 2
                : Owns(OldCat) ? Function.GetRandomNum(0, 1)
                : 1;
            foreach (var (place, cat) in mao.Index())
                cat.ActiveSelf = place == shown;
        }

        /// <summary>
        /// A tip that was pushed out gets here again when its own time is up. The list then ignores
        /// the missing entry, and the check for a destroyed tip ends the call.
        /// </summary>
        private void Remove(SceneObject tip)
        {
            fishingTipsTran.Remove(tip);
            if (tip.IsDestroyed)
                return;

            tip.StopTweens();
            tip.Destroy();
        }
    }
}

public static class FishingDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.FishingDialog ShowFishingDialog() =>
            dialogs._NewPage<Review.FishingDialog>("Prefabs/Yard/Fishing/FishingUI").WithoutOverlay();
    }
}
