using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

// Fishing with the net: fish swim by one after another, and a press catches the one that is in the right place.
public abstract partial class FishingGame
{
    private const int FishesInTurn = 20;

    private static readonly Vector3[] leap = [new(2.4f, 1, 0), new(2, 1.9f, 0), new(1.5f, 2.7f, 0), new(0.8f, 3.4f, 0), new(0, 4, 0)];
    private static readonly Vector3[] fall =
    [
        new(-1.5f, 3.3f, 0), new(-2.8f, 2.1f, 0), new(-3.6f, 1, 0), new(-4, -1, 0), new(-4.3f, -3.5f, 0)
    ];

    private readonly List<NetFish> coming = [];

    /// <summary>For how many seconds the last fish can be seen after the others.</summary>
    protected abstract float NetEnds { get; }

    /// <summary>How many fish a net holds.</summary>
    public static int CountCouldInNet { get; } = 5;

    /// <summary>How many more fish the net can hold in this turn.</summary>
    public int CountDownOfNet { get; private set; } = CountCouldInNet;

    private bool IsNetFull => CountDownOfNet <= 0;

    /// <summary>The fish that are still swimming and weren't caught.</summary>
    protected IEnumerable<NetFish> Swimming => coming.Where(fish => !fish.IsCaught && !fish.Carrier.IsDestroyed);

    /// <summary>Plays the throw of the net, and then calls <see cref="StartStream"/>.</summary>
    protected abstract IEnumerator WaitForGetFishWithNetwork();

    protected abstract void MakeTargetWithNetwork();

    /// <summary>Lets one fish swim by.</summary>
    /// <param name="i">The number of the fish in this turn, from 0 on.</param>
    protected abstract IEnumerator MakeNetFishs(int i);

    /// <summary>Catches the fish that is in the right place at a press, if there is one.</summary>
    protected abstract IEnumerator JudgeToInNet();

    /// <summary>Called when nothing can be caught any more, while the last fish still swim by.</summary>
    protected virtual void CloseNet() { }

    /// <summary>Hides target and net.</summary>
    protected abstract void HideNet();

    protected abstract void ShowRoom();

    /// <summary>Called when another fish has come, with the seconds until the next one.</summary>
    protected virtual void ShowStream(int come, float seconds) { }

    /// <summary>Called when the net is full, while others may still swim by.</summary>
    protected virtual void NetIsFull() { }

    protected void StartStream()
    {
        fishing_state = FishingState.Netting;
        MakeTargetWithNetwork();
        Run(MakeFishsWithNetwork());
    }

    private IEnumerator MakeFishsWithNetwork()
    {
        for (int i = 0; i < FishesInTurn && !IsNetFull; i++)
        {
            Run(MakeNetFishs(i));
            float pause = (float)Function.RandomDoubleNum(0.5, 1.5);
            ShowStream(i + 1, pause);
            yield return Wait.Seconds(pause);
            yield return Wait.While(() => IsInterrupted);
        }

        if (IsNetFull)
            NetIsFull();

        Run(NetFishOver());
    }

    protected NetFish AddFish(SceneObject carrier, int id)
    {
        var fish = new NetFish(carrier, id);
        coming.Add(fish);
        return fish;
    }

    /// <summary>Catches the first fish that is in the right place, and puts it into the bag.</summary>
    protected NetFish? CatchOne(Func<SceneObject, bool> isInPlace)
    {
        if (IsNetFull || Swimming.FirstOrDefault(fish => isInPlace(fish.Carrier)) is not { } caught)
            return null;

        caught.IsCaught = true;
        CountDownOfNet--;
        ShowRoom();
        caught.Carrier.StopTweens();

        // The fish is put into the bag at once, so that it isn't lost when the player leaves during the animation.
        GameStore.BuyFish($"{caught.Id}", 1, pAutoSave: true);
        return caught;
    }

    /// <summary>Catches a fish on the straight track, by how far it has swum.</summary>
    protected IEnumerator JudgeToInNet2()
    {
        if (CatchOne(fish => fish.LocalPosition.X is > 2 and < 3.3f) is not { } caught)
            yield break;

        var carrier = caught.Carrier;
        LiftOver(carrier.GetBelow<Sprite>()!);
        carrier.Position = new Vector3(2.6f, 0, 0);
        carrier.MoveAlong(leap, 1, curved: true).Ease(Ease.OutCubic);
        carrier.ScaleTo(new Vector3(1.2f, 1.2f, 1), 1).Ease(Ease.InOutSine);
        yield return Wait.Seconds(1);
        carrier.Position = new Vector3(0, 4, 0);
        carrier.MoveAlong(fall, 0.7f, curved: true).Ease(Ease.OutCubic);
        carrier.ScaleTo(new Vector3(0.2f, 0.2f, 1), 0.5f).Ease(Ease.InOutSine);
        yield return Wait.Seconds(0.5f);
        Run(FishInBag());
        carrier.Destroy();
    }

    protected static void LiftOver(Sprite fish)
    {
        fish.Order = FlyingOrder;
        fish.Masking = Masking.Ignore;
    }

    private IEnumerator NetFishOver()
    {
        fishing_state = FishingState.Busy;
        CloseNet();
        yield return Wait.Seconds(NetEnds);
        coming.Clear();
        CountDownOfNet = CountCouldInNet;
        FishingDegree.Text = " ";
        HideNet();
        fishing_state = FishingState.NetReady;
        ShowButton(isBusy: false);
    }

    private void CastNet()
    {
        fishing_state = FishingState.NetFlying;
        Play(SoundAudioEnum.Fish_Fish_CastNetSound);
        Spend(AchievementType.Count_Fishing_Net);
        Run(WaitForGetFishWithNetwork());
    }

    /// <summary>A fish that swims by during a turn with the net.</summary>
    protected sealed record NetFish(SceneObject Carrier, int Id)
    {
        public bool IsCaught { get; set; }
    }
}
