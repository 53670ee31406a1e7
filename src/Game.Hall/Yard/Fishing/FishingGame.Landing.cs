using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

namespace Review;

// The end of fishing with the rod: the fish is landed or lost, and the line leaves the water.
public abstract partial class FishingGame
{
    private const int BobberOrder = 2, FlyingOrder = 101;

    /// <summary>Draws a fish that bites on these baits, by the weights in the table.</summary>
    /// <param name="cut">By how much the weight of the last fish is lowered.</param>
    protected static int Draw(int[] baits, int cut = 0)
    {
        var entries = baits.SelectMany(EntriesOf).ToList();
        // The lot can be 0, which the first fish wins too. So it has one chance more than its weight says.
        int lot = Function.GetRandomNum(0, Math.Max(entries.Sum(entry => entry.Weight) - cut, 0));
        foreach (var (fish, weight) in entries)
        {
            lot -= weight;
            if (lot <= 0)
                return fish;
        }

        return 1;
    }

    /// <summary>Called when the player pulls before a fish has bitten.</summary>
    protected virtual void PullEarly()
    {
        HoldButton();
        fishing_state = FishingState.Busy;
        Run(FishingFail());
    }

    /// <summary>Draws which fish was landed, and puts it into the bag.</summary>
    protected abstract (int Fish, int Count) BookCatch();

    /// <summary>Called when the fish has arrived in the bag.</summary>
    protected virtual void TellCatch(int fish, int count) { }

    /// <summary>Called when a turn ends without a fish. The player may keep the bait.</summary>
    protected virtual void GiveBack() { }

    protected abstract void HideFishingInterface();

    protected virtual IEnumerator FishingSuccess()
    {
        // The catch is put into the bag at once, so that it isn't lost when the player leaves during the animation.
        var (fish, count) = BookCatch();
        DrawIn();
        yield return Wait.Seconds(0.5f);
        Run(GetFish(fish, count));
        Run(FishingFinish());
        yield return Wait.Seconds(1);
        Play(SoundAudioEnum.Fish_SuccessMiaoSound);
        Scene.React(isCaught: true);
        yield return Wait.Seconds(2.6f);
        EndTurn();
    }

    protected IEnumerator FishingFail()
    {
        DrawIn();
        GiveBack();
        yield return Wait.Seconds(0.5f);
        Run(FishingFinish());
        yield return Wait.Seconds(1);
        Play(SoundAudioEnum.Fish_DefeatMiaoSound);
        Scene.React(isCaught: false);
        yield return Wait.Seconds(0.8f);
        Stir(Water.Still);
        yield return Wait.Seconds(1.8f);
        EndTurn();
    }

    /// <summary>The fish that bite on a bait, with their weights.</summary>
    internal static IEnumerable<(int Fish, int Weight)> EntriesOf(int bait) =>
        ThisFunction.SplitComma(Util.GetListDataById($"{bait}", Instance.FishFoodEditData?.datas)?.fishProbability)
            .Select(entry => entry.Split(':')).Where(entry => entry.Length == 2)
            .Select(entry => (Cell.Number(entry[0]), Cell.Number(entry[1])));

    private void DrawIn()
    {
        Scene.SprayLoop.StopTweens();
        Scene.SprayLoop.SlideLocalTo(Vector2.Zero, 0.5f).Ease(Ease.Linear);
        fishing_state = FishingState.Busy;
    }

    private void EndTurn()
    {
        ShowButton(isBusy: false);
        GetNumberOfBaitsInWarehouse();
        fishing_state = FishingState.RodReady;
    }

    private IEnumerator FishingFinish()
    {
        StopReel();
        Play(SoundAudioEnum.Fish_PullRodSound);
        Scene.Float1.SetParent(Scene.SprayLoop.Parent, keepPlace: true);
        Scene.Float1.Position = new Vector3(0, 2.32f, 0);
        Scene.FishGod.Play(0, FishingScene.LiftsLine, loop: false);
        Scene.FishGod.TimeScale = 1;
        Scene.float2FollowWire = Scene.float2FollowWire2 = true;
        Scene.Wire.ActiveSelf = Scene.wireMove = false;
        Scene.Wave.SetBool("GetFish", false);
        Scene.FishToGet.Object.StopTweens();
        yield return Wait.Seconds(0.1f);
        HideFishingInterface();
        Scene.FishToGet.Source = "";
        yield return Wait.Seconds(0.6f);
        FishingScene.Switch(Scene.SprayLoop, false);
        Scene.SplashOnce();
        Play(SoundAudioEnum.Fish_FloatOrFishOutWaterSound);
        yield return Wait.Seconds(0.3f);
        Scene.Float2.Masking = Masking.Ignore;
        yield return Wait.Seconds(1.9f);
        Scene.Float2.Masking = Masking.Outside;
        Scene.Float1.Position = new Vector3(0, 2.02f, 0);
        Scene.float2FollowWire2 = false;
    }

    /// <summary>Lifts the fish out of the water and throws it into the bag.</summary>
    private IEnumerator GetFish(int id, int count)
    {
        Scene.Hooked.Object.ActiveSelf = false;
        Scene.Float2.Order = 0;

        var still = Hang(fishsInYuTang[id - 1]);
        var flapping = Hang(fishsOutYuTang[id - 1]);
        flapping.ActiveSelf = false;
        yield return Wait.Seconds(1);

        var picture = still.Children[0].Get<Sprite>()!;
        picture.Masking = Masking.Ignore;
        still.ActiveSelf = false;
        flapping.ActiveSelf = true;

        var body = flapping.Children[0].Get<Skeleton>()!;
        body.TimeScale = 3;
        body.Play(0, "animation");
        flapping.ScaleTo(new Vector3(2.2f, 2.2f, 1), 0.5f).Ease(Ease.Linear);
        yield return Wait.Seconds(0.5f);
        Play(SoundAudioEnum.Fish_FishMoveingInWaterSound);
        yield return Wait.Seconds(1.5f);
        still.ActiveSelf = true;
        flapping.ActiveSelf = false;
        Play(SoundAudioEnum.Fish_FishEnteringWarehouseSound);
        still.LocalScale = new Vector3(2.2f, 2.2f, 1);

        var shore = Scene.Float1.Parent!;
        still.SetParent(shore, keepPlace: true);
        picture.Order = FlyingOrder;
        still.MoveAlong([shore.ToLocal(new(-2.3f, 1.8f, 0)), shore.ToLocal(new(-4.3f, -7.7f, 0))], 0.5f, curved: true).Ease(Ease.Linear);
        still.ScaleTo(new Vector3(0.2f, 0.2f, 1), 0.5f).Ease(Ease.Linear);
        yield return Wait.Seconds(0.5f);
        Run(FishInBag());
        TellCatch(id, count);
        Scene.Float2.Order = BobberOrder;
        still.Destroy();
        flapping.Destroy();
    }

    /// <summary>Hangs a fish on the line, below the float.</summary>
    private SceneObject Hang(Template template)
    {
        var fish = template.Make();
        fish.Position = Scene.WirePos1.Position;
        fish.SetParent(Scene.Float2.Object, keepPlace: true);
        VantorFunction.ResetAllChildLayer(fish, SceneCamera.Layer);
        return fish;
    }
}
