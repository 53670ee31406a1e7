/*
 * Plays a round of net fishing. The net is cast in WaitForGetFishWithNetwork, which then starts
 * the stream; MakeNetFishs sends each fish along the track, and JudgeToInNet catches one that is
 * inside the hoop. CloseNet and HideNet end the round and restore what it changed. A fish's arm is
 * removed by whichever coroutine ends its way: the swim, the catch or the flight from a full net.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Review;

// Fishing with the net. The fish swim along the curved track, past a hoop.
public sealed partial class FishingDialog
{
    /// <summary>
    /// The hoop reaches 1.3 degrees to each side of 34. A fish covers 33 degrees in 2 seconds, so
    /// it enters at about 1.62 seconds and leaves at about 1.78, which gives the player some 0.16
    /// seconds.
    /// </summary>
    private const float Hoop = 34, HoopFrom = 32.7f, HoopTo = 35.3f, FishFrom = 62, FishTo = 29, FishTime = 2;

    private static readonly int[] netBaits = [1, 3];
    /// <summary>
    /// The first point is where the flight starts. The lift ends where the drop begins, so the two
    /// join without a jump.
    /// </summary>
    private static readonly Vector3[] lift = [new(0, 9.35f, 0), new(-0.15f, 7.3f, 0), new(-1.3f, 6.7f, 0)];
    private static readonly Vector3[] drop = [new(-1.3f, 6.7f, 0), new(-4.6f, 4.3f, 0), new(-3.5f, -4.9f, 0)];

    protected override float NetEnds => 1.6f;

    private Skeleton FishingNet => Scene.Root.Need<Skeleton>("FishingNet");

    /// <summary>The hoop, and the mark below it.</summary>
    private SceneObject[] HoopParts => [Instrument.Need("FishingNetCountBg/hoop"), Target.Need("TargetOfFloat")];

    private SceneObject FishingNetCount => Object.Need("FishingNetCount");

    protected override void ShowRoom() => FishingNetCount.Write("Text", $"{CountDownOfNet}");

    /// <summary>
    /// The angle grows in proportion to come, and 20 turns the gauge by the whole GaugeSpan.
    /// </summary>
    protected override void ShowStream(int come, float seconds) => Gauge.TurnTo(Turn(come * GaugeSpan / 20), seconds).Ease(Ease.Linear);

    protected override void NetIsFull() => Run(OtherFishsEscept());

    protected override IEnumerator WaitForGetFishWithNetwork()
    {
        var mesh = FishingNet.Object.GetBelow<Sprite>()!;
        FishingNet.Object.ActiveSelf = true;
        FishingNet.Play(0, "1", loop: false);
        yield return Wait.Seconds(0.1f);
        // Raised only once the throw has begun. HideNet sets it back to 0.
        mesh.Order = 10;
        yield return Wait.Seconds(0.5f);
        FishingNet.ClearAll();
        FishingNet.Play(0, "2", loop: false);
        yield return Wait.Seconds(1);
        StartStream();
    }

    protected override void MakeTargetWithNetwork()
    {
        Instrument.ActiveSelf = true;
        Swinging.ActiveSelf = EvaluationOfFishing.ActiveSelf = false;
        ShowNetCount(true);
        Target.LocalAngles = Turn(Hoop);
        Gauge.LocalAngles = default;
        ShowRoom();
    }

    protected override IEnumerator MakeNetFishs(int i)
    {
        var arm = Instrument.Need("CenterOfFish").Clone(Instrument.Need("CenterOfFishs"));
        arm.ActiveSelf = true;
        arm.LocalPosition = default;
        arm.LocalAngles = Turn(FishFrom);
        var fish = arm.Children[0];
        fish.LocalAngles = new Vector3(0, 180, 0);
        fish.LocalScale = new Vector3(0.5f);
        arm.Name = $"FishMove{i}";

        var swimmer = AddFish(arm, GetRandomFish(Net, netBaits));
        // Fish ids start at 1, the array at 0.
        fish.Get<Sprite>()!.Source = fishs[swimmer.Id - 1];
        arm.TurnTo(Turn(FishTo), FishTime).Ease(Ease.Linear);
        yield return Wait.Seconds(FishTime);
        // A caught fish still needs its arm for the flight in JudgeToInNet, which destroys it. A
        // fish that fled from a full net may have lost its arm already.
        if (!swimmer.IsCaught && !arm.IsDestroyed)
            arm.Destroy();
    }

    protected override IEnumerator JudgeToInNet()
    {
        // Both bounds are exclusive: 34 is a catch, 35.3 is not. Without a fish in the hoop the
        // attempt ends here.
        if (CatchOne(arm => arm.LocalAngles.Z is > HoopFrom and < HoopTo) is not { } caught)
            yield break;

        var fish = caught.Carrier.Children[0];
        LiftOver(fish.Get<Sprite>()!);
        Fly(fish, lift, 1, 1.2f, 1);
        yield return Wait.Seconds(1);
        Fly(fish, drop, 0.7f, 0.2f, 0.5f);
        yield return Wait.Seconds(0.5f);
        Run(FishInBag());
        Run(FishingTipsOn(caught.Id, WithNet, 0));
        caught.Carrier.Destroy();
    }

    /// <summary>Takes the hoop away, so that nobody tries to catch the last fish.</summary>
    protected override void CloseNet() => Array.ForEach(HoopParts, part => part.ScaleTo(0, 0.3f).Ease(Ease.InQuad));

    protected override void HideNet()
    {
        // CloseNet shrank these to 0, so without this the next round would have no visible hoop.
        Array.ForEach(HoopParts, part => part.LocalScale = Vector3.One);
        ShowNetCount(false);
        Instrument.ActiveSelf = false;
        Swinging.ActiveSelf = true;
        FishingNet.Clear(0);
        FishingNet.Object.GetBelow<Sprite>()!.Order = 0;
        FishingNet.Object.ActiveSelf = false;
    }

    /// <summary>
    /// Places the fish on the first point at once and moves it through the others, while its size
    /// changes over a time of its own.
    /// </summary>
    private static void Fly(SceneObject fish, Vector3[] way, float seconds, float size, float sizeSeconds)
    {
        fish.LocalPosition = way[0];
        fish.MoveAlong(way[1..], seconds, curved: true).Ease(Ease.OutCubic);
        fish.ScaleTo(new Vector3(size, size, 1), sizeSeconds).Ease(Ease.OutCubic);
    }

    /// <summary>Lets the other fish flee when the net is full.</summary>
    private IEnumerator OtherFishsEscept()
    {
        // Copied into a list, because the arms are needed again after the wait, when Swimming may
        // have changed.
        var others = Swimming.Select(fish => fish.Carrier).ToList();
        foreach (var arm in others)
        {
            // Ends the swim, so that the fish shrink where they are.
            arm.StopTweens();
            arm.Children[0].ScaleTo(new Vector3(0.05f, 0.05f, 1), 0.8f).Ease(Ease.OutCubic);
        }

        // Slightly longer than the 0.8 seconds of shrinking, so that it finishes before the arms
        // go.
        yield return Wait.Seconds(0.81f);
        foreach (var arm in others)
            arm.Destroy();
    }

    private void ShowNetCount(bool isShown) => Instrument.Need("FishingNetCountBg").ActiveSelf = FishingNetCount.ActiveSelf = isShown;
}
