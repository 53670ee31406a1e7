using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

public sealed partial class DialogManager
{
    public Review.FishingDialog ShowFishingDialog() => WithoutOverlay(_NewPage<Review.FishingDialog>("Prefabs/Yard/Fishing/FishingUI"));
}

namespace Review
{
    /// <summary>The fishing game. One button plays it; what a press does depends on the state alone.</summary>
    public sealed partial class FishingDialog : Zodizi.BaseDialog
    {
        private const int Net = 5;
        private const int MostTips = 3;
        private const string HelpingCat = "16";

        public enum State { Busy = 0, RodReady = 1, Waiting = 2, Bite = 3, Reeling = 4, NetReady = 11, NetFlying = 12, Netting = 13, Pulling = 40 }

        [NotASetting]
        public State fishing_state
        {
            get;
            private set
            {
                field = value;
                ShowMainButton();
            }
        }

        /// <summary>The fish food that is chosen: a bait from 1 to 4, or the net.</summary>
        public int BaitNow { get; private set; } = 1;

        private static Store.PlayerBag Bag => Instance.PlayerData!.bag;

        private State Ready => BaitNow == Net ? State.NetReady : State.RodReady;

        private FishingPond Pond => Object.Need<FishingPond>("FishingRoot");

        private FishingDial Dial => Object.Need<FishingDial>("CenterOfRiseToFish");

        private PopUpNotice Notice => Object.Need<PopUpNotice>("muYou");

        private SceneObject MainButton => Object.Need("pulse/Button_0");

        private IReadOnlyList<SceneObject> Choices => Object.Need("SwtichBaitOrNet").Children;

        /// <summary>Draws one fish by the weights of all that bite on some baits.</summary>
        public static int GetRandomFish(params int[] baits)
        {
            var entries = baits.SelectMany(bait => ThisFunction.SplitComma(Util.GetListDataById($"{bait}", Instance.FishFoodEditData?.datas)?.fishProbability))
                .Select(entry => entry.Split(':')).Where(entry => entry.Length == 2)
                .Select(entry => (Fish: Cell.Number(entry[0]), Weight: Cell.Number(entry[1]))).ToList();
            int lot = Function.GetRandomNum(0, entries.Sum(entry => entry.Weight));
            return entries.FirstOrDefault(entry => (lot -= entry.Weight) <= 0, (Fish: 1, Weight: 0)).Fish;
        }

        protected override void OnDialogAwake()
        {
            AddClick_Back("fishingClose");
            Object.Need<Button>("FishingHelp").AddClickMethod(() => DialogManager.Instance.ShowExplainFishingDialog());
            // At the press and not at the release, and however soon after the last: the game is about timing.
            PointerListener.Of(MainButton).Pressed += _ => Click_Fishing();
            foreach (var (place, choice) in Choices.Index()) choice.Get<Button>()!.Clicked.Add(() => Click_SwtichBait1(place));
        }

        protected override void OnDialogStart()
        {
            Play(SoundAudioEnum.Fish_EnterSound);
            Pond.ShowCat(Owns(HelpingCat) ? HelpingCat : Owns("1") && Function.IsInRate(50) ? "1" : "2");
            BaitsNumDisplay();
            fishing_state = Ready;
        }

        protected override void OnDialogDestroy() => EndReelSound();

        private static bool Owns(string catId) => GameRule.Cat.GetOwnedCat(catId) != null;

        private static int CountOf(int bait) => Util.GetListDataById($"{bait}", Bag.ownedFishFoods)?.count ?? 0;

        private static void Play(string sound) => AudioManager.Instance.PlaySoundAsync(sound);

        private void BaitsNumDisplay()
        {
            foreach (var (place, choice) in Choices.Index())
            {
                ThingCell.Show(choice, Ware.Bait, $"{place + 1}");
                ThingCell.ShowCount(choice, CountOf(place + 1));
                choice.Draw("bg", GameStore.LoadFoodBgPicture(place + 1 == BaitNow ? 1 : 0));
            }
        }

        private void ShowMainButton()
        {
            bool isReady = fishing_state == Ready, isDue = fishing_state is State.Bite or State.Reeling or State.Pulling or State.Netting;
            var label = MainButton.Need<Text>("label");
            if (isReady) label.Text = BaitNow == Net ? "撒网" : "抛竿";
            (MainButton.Get<Image>()!.Source, label.Outline) = isReady ? ("Ui/Primary", 0xffa9601f) : isDue ? ("Ui/Green", 0xff4f8a3a) : ("Ui/Off", 0xff97826b);
        }

        private void Click_SwtichBait1(int s)
        {
            if (fishing_state != Ready) return;
            Play(SoundAudioEnum.Fish_SelectBaitSound);
            BaitNow = s + 1;
            fishing_state = Ready;
            Pond.ShowRod(BaitNow != Net);
            BaitsNumDisplay();
        }

        private void Click_Fishing()
        {
            switch (fishing_state)
            {
                case State.RodReady or State.NetReady when CountOf(BaitNow) < 1: Run(MuYouBaits()); break;
                case State.RodReady: Begin(WaitForGetFish()); break;
                case State.Waiting: PullEarly(); break;
                case State.Bite: Begin(StartReeling()); break;
                case State.Reeling: JudgeToInTarget(); break;
                case State.NetReady: Run(WaitForGetFishWithNetwork()); break;
                case State.Netting: JudgeToInNet(); break;
            }
        }

        private IEnumerator MuYouBaits()
        {
            fishing_state = State.Busy;
            Play(SoundAudioEnum.Fish_NoBaitSound);
            Notice.Say(BaitNow == Net ? "木有鱼网!" : "木有鱼饵!");
            yield return Wait.Seconds(PopUpNotice.Life);
            fishing_state = Ready;
        }

        private void Spend(AchievementType statistic, string sound)
        {
            Notice.Object.ActiveSelf = false;
            MainButton.Write("label", BaitNow == Net ? "捞鱼" : "收线");
            Play(sound);
            GameStore.BuyFishFood($"{BaitNow}", -1, true);
            GameRule.Task.MakeStatistics(statistic, 1);
            GameRule.Task.MakeStatistics(AchievementType.Count_Yard_fishing, 1);
            BaitsNumDisplay();
        }

        /// <summary>Lets the picture of a fish that is the player's already fly into the creel, and tells of it.</summary>
        private IEnumerator FishInBag(SceneObject picture, int fish, int count)
        {
            var creel = Object.Need("creel");
            picture.StopTweens();
            picture.SetParent(Object, keepPlace: true);
            var (from, to) = (picture.LocalPosition, creel.LocalPosition);
            picture.MoveAlong([from, new Vector3(to.X + 120, from.Y - 120, 0), to], 0.5f, curved: true).Ease(Ease.Linear);
            picture.ScaleTo(picture.LocalScale * 0.3f, 0.5f).Ease(Ease.Linear);
            yield return Wait.Seconds(0.5f);
            picture.Destroy();
            FishingTipsOn(fish, count);
            creel.PunchScale(new Vector3(0.2f), 0.4f);
            creel.Need("FishBag").ActiveSelf = true;
            yield return Wait.Seconds(0.2f);
            creel.Need("FishBag").ActiveSelf = false;
        }

        private void FishingTipsOn(int fish, int count)
        {
            var tip = World.Templates.Make("Prefabs/Review/PopUpNotice", Object.Need("fishingTips"));
            string help = count > 1 ? $"，({GameRule.Cat.GetCatName(HelpingCat)}也帮你抓了一条)" : "";
            tip.Index = 0;
            tip.Get<PopUpNotice>()!.Say($"钓到了{Ware.Fish.NameOf($"{fish}")}x{count}{help}");
            tip.Destroy(PopUpNotice.Life);
            tip.Parent!.Children.ElementAtOrDefault(MostTips)?.Destroy();
        }
    }
}
