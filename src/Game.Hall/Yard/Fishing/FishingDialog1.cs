/*
 * Plays fishing with rod and net on a straight track, where distances are differences of x. With
 * the rod, MakeFishingInterface places target and fish, and BookCatch puts a single fish into the
 * bag. With the net, WaitForGetFishWithNetwork calls StartStream, which shows the target and then
 * releases fish through MakeNetFishs for JudgeToInNet to catch. FishingDegree is shared: it shows
 * percent for the rod and free places for the net.
 */
using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>The first version of the fishing game. Fish and target are on a straight track, and every turn costs its bait.</summary>
    public sealed class FishingDialog1 : FishingGame
    {
        private const int NetKinds = 9;

        private static readonly string noBaits = "木有鱼饵", noFishingNets = "木有鱼网";

        private SceneObject mCameraObj = null!;

        /// <summary>The camera that shows the pond. Set before the dialog starts.</summary>
        public SceneObject CameraObject
        {
            set => mCameraObj = value;
        }

        protected override SceneObject SceneCamera => mCameraObj;

        protected override SceneObject FishBag => Scene.Root.Need("FishBag");

        /// <summary>
        /// Drawn anew at each read, so keep the value where it is needed twice.
        /// </summary>
        protected override float TimeToBite => (float)Function.RandomDoubleNum(2, 5);

        /// <summary>
        /// The ratio is 3, as with 0.3 and 0.1 in FishingDialog, but in whole steps.
        /// </summary>
        protected override (float Loss, float Every) Drain => (3, 1);

        /// <summary>
        /// A fish swims for 2 seconds in MakeNetFishs, and the last one started at least 0.5
        /// seconds before this wait. So it is gone when NetFishOver clears the list.
        /// </summary>
        protected override float NetEnds => 2;

        public override float[] Reaches { get; } = [0.15f, 0.61f, 1.11f];

        public override float Distance => MathF.Abs(Swinging.LocalPosition.X - Target.LocalPosition.X);

        protected override SceneObject Swinging => Scene.FishToGet.Object;

        protected override SceneObject EvaluationOfFishing => Target.Need("EvaluationOfFishing");

        private SceneObject Target => Scene.Root.Need("Target");

        /// <summary>
        /// Draws a fish that bites on a bait, by the weights in the table. The last fish is a little rarer than its weight says.
        /// </summary>
        public static int GetRandomFish(int Bait) => Draw([Bait], cut: 2);

        protected override void InitView()
        {
            base.InitView();
            FishingDegree.Text = " ";
            Scene.Root.Need("YuTang").ActiveSelf = true;
        }

        /// <summary>
        /// Unlike in FishingDialog, fishing_state stays as it is while the notice shows.
        /// </summary>
        protected override IEnumerator MuYouBaits(int mu)
        {
            Play(SoundAudioEnum.Fish_NoBaitSound);
            Notice.Write("Text", mu == NoNet ? noFishingNets : noBaits);
            Notice.ActiveSelf = true;
            yield return Wait.Seconds(0.5f);
            Notice.ActiveSelf = false;
        }

        protected override void Stir(Water water)
        {
            var ripples = Scene.Root.Need<Skeleton>("Ripples");
            if (water == Water.Still)
                ripples.Object.ActiveSelf = false;
            // Calm starts the ripples and Still hides them. Other kinds of water leave them as
            // they are.
            if (water != Water.Calm)
                return;

            ripples.Object.ActiveSelf = true;
            ripples.Play(0, "animation");
        }

        protected override void MakeFishingInterface()
        {
            Run(MakeTarget(0));
            Run(MakeFishInTarget());
            Stir(Water.Still);
        }

        protected override void HideFishingInterface()
        {
            Target.ActiveSelf = false;
            FishingDegree.Text = " ";
        }

        protected override void SetPercentageProgress() => FishingDegree.Text = $"{fishingDeg}%";

        /// <summary>
        /// SignTheFront2 also shows its word for 0.3 seconds, and that word hangs below the target.
        /// </summary>
        protected override void MoveTargetOn() => Run(MakeTarget(0.3f));

        protected override IEnumerator SignTheFront2(int wenziNum)
        {
            var word = EvaluationOfFishing;
            Write(word.Get<WorldText>()!, wenziNum);
            word.ActiveSelf = true;
            word.ScaleTo(new Vector3(1.1f, 1.1f, 1), 0.1f);
            yield return Wait.Seconds(0.3f);
            // One object serves all grades, so scale and visibility are reset for the next word.
            word.LocalScale = Vector3.One;
            word.ActiveSelf = false;
        }

        protected override (int Fish, int Count) BookCatch()
        {
            int fish = GetRandomFish(BaitNow);
            GameStore.BuyFish($"{fish}", 1, pAutoSave: true);
            return (fish, 1);
        }

        /// <summary>
        /// CatchOne calls this after lowering the count, so the first fish turns 5 into 4.
        /// </summary>
        protected override void ShowRoom() => FishingDegree.Text = $"{CountDownOfNet}";

        protected override IEnumerator WaitForGetFishWithNetwork()
        {
            yield return Wait.Seconds(1);
            // Without this call the state would stay NetFlying, where CastNet put it, and no fish
            // would come.
            StartStream();
        }

        protected override void MakeTargetWithNetwork()
        {
            Target.ActiveSelf = true;
            EvaluationOfFishing.ActiveSelf = false;
            ShowRoom();
            PlaceTarget(TargetReach);
        }

        protected override IEnumerator MakeNetFishs(int i)
        {
            var fish = Scene.FishToGet.Object.Clone();
            fish.Position = new Vector3(-4, -5.2f, 0);
            // JudgeToInNet2 tests the local x, between 2 and 3.3, so the place of this parent
            // decides where a fish can be caught.
            fish.SetParent(Scene.Root.Need("FishsToGet"), keepPlace: true);
            fish.LocalAngles = new Vector3(0, 180, 0);
            fish.LocalScale = new Vector3(0.7f);
            fish.Name = $"FishMove{i}";

            // CatchOne finds only fish that AddFish has registered. The id indexes fishs directly,
            // without the - 1 that GetFish needs for its lists.
            var swimmer = AddFish(fish, Function.GetRandomNum(1, NetKinds));
            fish.Get<Sprite>()!.Source = fishs[swimmer.Id];
            fish.MoveXTo(6, 2).Ease(Ease.Linear);
            yield return Wait.Seconds(2);
            // A caught fish belongs to JudgeToInNet2, which moves it to the bag and destroys it.
            // Destroying it here would cut that flight short.
            if (!swimmer.IsCaught && !fish.IsDestroyed)
                fish.Destroy();
        }

        protected override IEnumerator JudgeToInNet() => JudgeToInNet2();

        protected override void HideNet() => Target.ActiveSelf = false;
    }
}

public static class FishingDialog1Entry
{
    extension(DialogManager dialogs)
    {
        /// <summary>Opens the first version of the fishing game, without help, tips and thieves.</summary>
        public Review.FishingDialog1 ShowFishingDialog1()
        {
            var dialog = dialogs._NewPage<Review.FishingDialog1>("Prefabs/Yard/Fishing/FishingUI1").WithoutOverlay();
            // SceneCamera returns null until this is set.
            dialog.CameraObject = dialog.DialogCamera!;
            return dialog;
        }
    }
}
