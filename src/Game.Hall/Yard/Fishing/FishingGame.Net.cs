using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

// A turn with the net: fish come by one after another, and a press takes the one that is in the right place.
public abstract partial class FishingGame
{
    private const int FishesInTurn = 20;

    private static readonly Vector3[] leap = [new(2.4f, 1, 0), new(2, 1.9f, 0), new(1.5f, 2.7f, 0), new(0.8f, 3.4f, 0), new(0, 4, 0)];
    private static readonly Vector3[] fall =
    [
        new(-1.5f, 3.3f, 0), new(-2.8f, 2.1f, 0), new(-3.6f, 1, 0), new(-4, -1, 0), new(-4.3f, -3.5f, 0)
    ];

    private readonly List<NetFish> coming = [];

    /// <summary>How long the last fish are still to be seen after the stream.</summary>
    protected abstract float NetEnds { get; }

    /// <summary>How many fish a net holds.</summary>
    public static int CountCouldInNet { get; } = 5;

    /// <summary>How many more it holds in this turn.</summary>
    public int CountDownOfNet { get; private set; } = CountCouldInNet;

    /// <summary>The fish that haven't been caught and still swim.</summary>
    protected IEnumerable<NetFish> Swimming => coming.Where(fish => !fish.IsCaught && !fish.Carrier.IsDestroyed);

    /// <summary>Shows how the net is thrown, and then calls <see cref="StartStream"/>.</summary>
    protected abstract IEnumerator WaitForGetFishWithNetwork();

    protected abstract void MakeTargetWithNetwork();

    /// <summary>Lets one fish come by.</summary>
    protected abstract IEnumerator MakeNetFishs(int i);

    protected abstract IEnumerator JudgeToInNet();

    /// <summary>Takes target and net away.</summary>
    protected abstract void HideNet();

    protected abstract void ShowRoom();

    /// <summary>Another fish has come by, until the next one in so many seconds.</summary>
    protected virtual void ShowStream(int come, float seconds) { }

    /// <summary>The net is full before all have come.</summary>
    protected virtual void NetIsFull() { }

    protected void StartStream()
    {
        fishing_state = FishingState.Netting;
        MakeTargetWithNetwork();
        Run(MakeFishsWithNetwork());
    }

    private IEnumerator MakeFishsWithNetwork()
    {
        for (int i = 0; i < FishesInTurn; i++)
        {
            if (CountDownOfNet <= 0)
            {
                NetIsFull();
                break;
            }
            Run(MakeNetFishs(i));
            float pause = (float)Function.RandomDoubleNum(0.5, 1.5);
            ShowStream(i + 1, pause);
            yield return Wait.Seconds(pause);
        }
        Run(NetFishOver());
    }

    protected NetFish AddFish(SceneObject carrier, int id)
    {
        var fish = new NetFish(carrier, id);
        coming.Add(fish);
        return fish;
    }

    /// <summary>Takes the first fish that is in the right place, and puts it into the bag.</summary>
    protected NetFish? CatchOne(Func<SceneObject, bool> isInPlace)
    {
        if (CountDownOfNet <= 0 || Swimming.FirstOrDefault(fish => isInPlace(fish.Carrier)) is not { } caught) return null;
        caught.IsCaught = true;
        CountDownOfNet--;
        ShowRoom();
        caught.Carrier.StopTweens();
        // At once, so that leaving while it flies doesn't cost it.
        GameStore.BuyFish($"{caught.Id}", 1, true);
        return caught;
    }

    /// <summary>The straight way of catching, by how far the fish has swum.</summary>
    protected IEnumerator JudgeToInNet2()
    {
        if (CatchOne(fish => fish.LocalPosition.X is > 2 and < 3.3f) is not { } caught) yield break;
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

    /// <summary>A fish that comes by during a turn with the net.</summary>
    protected sealed record NetFish(SceneObject Carrier, int Id)
    {
        public bool IsCaught { get; set; }
    }
}
