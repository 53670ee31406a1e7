using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using QVFW;

namespace Review;

// A turn with the net: fish pass the hoop one after another, and a press takes the one that is in it.
public sealed partial class FishingDialog
{
    private const int CountCouldInNet = 5, FishesInTurn = 20;
    private const float Hoop = 34, HoopReach = 1.3f;

    private readonly List<(SceneObject Arm, int Fish)> swimming = [];
    private int room;

    private IEnumerator WaitForGetFishWithNetwork()
    {
        fishing_state = State.NetFlying;
        Spend(AchievementType.Count_Fishing_Net, SoundAudioEnum.Fish_Fish_CastNetSound);
        Run(Pond.ThrowNet());
        yield return Wait.Seconds(1.6f);
        fishing_state = State.Netting;
        Dial.ShowForNet(Hoop);
        Dial.ShowRoom(room = CountCouldInNet);
        for (int come = 1; come <= FishesInTurn && room > 0; come++)
        {
            int fish = GetRandomFish(1, 3);
            float pause = (float)Function.RandomDoubleNum(0.5, 1.5);
            swimming.Add((Dial.Release(Ware.Fish.PictureOf($"{fish}")), fish));
            Dial.Fill((float)come / FishesInTurn, pause);
            yield return Wait.Seconds(pause);
        }
        // The last one, too, must have its chance to reach the hoop.
        yield return Wait.While(() => room > 0 && swimming.Exists(fish => fish.Arm.Alive() != null));
        Run(NetFishOver());
    }

    private void JudgeToInNet()
    {
        int place = swimming.FindIndex(fish => fish.Arm.Alive() is { } arm && MathF.Abs(FishingDial.AngleOf(arm) - Hoop) < HoopReach);
        if (place < 0 || room == 0) return;
        var (arm, fish) = swimming[place];
        swimming.RemoveAt(place);
        Dial.ShowRoom(--room);
        ResourceManager.GameStore.BuyFish($"{fish}", 1, true);
        Play(SoundAudioEnum.Fish_GoodSound);
        Run(Scoop(arm, fish));
    }

    private IEnumerator Scoop(SceneObject arm, int fish)
    {
        var picture = arm.Need("fish");
        picture.SetParent(Object, keepPlace: true);
        arm.Destroy();
        picture.MoveLocalTo(new(80, 180, 0), 1).Ease(Ease.OutCubic);
        picture.ScaleTo(picture.LocalScale * 2.4f, 1).Ease(Ease.OutCubic);
        yield return Wait.Seconds(1);
        Play(SoundAudioEnum.Fish_FishEnteringWarehouseSound);
        Run(FishInBag(picture, fish, 1));
    }

    private IEnumerator NetFishOver()
    {
        fishing_state = State.Busy;
        foreach (var arm in swimming.Select(fish => fish.Arm).Where(arm => !arm.IsDestroyed))
        {
            arm.StopTweens();
            arm.Need("fish").ScaleTo(0, 0.8f).Ease(Ease.OutCubic).Then(arm.Destroy);
        }
        swimming.Clear();
        yield return Wait.Seconds(1.6f);
        Dial.Hide();
        Pond.HaulNet();
        fishing_state = Ready;
    }
}
