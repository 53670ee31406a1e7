using System.Collections;
using System.Numerics;
using Engine;
using KVX;

// Fishing with the net: up to twenty fish swim along the slot, and each press catches the one that is in the right place.
public sealed partial class PowerSlot
{
    private const int Slots = 20, MostInNet = 5;

    // What the log says of a throw.
    private const string FishSwims = "1", FishIsNext = "2", FishIsCaught = "3", NetIsPressed = "4";

    private readonly List<int> netGetFishs = [];
    private Routine? stream;

    [NotASetting]
    public bool isNet { get; private set; }

    /// <summary>Whether the net can be thrown.</summary>
    [NotASetting]
    public bool canNet { get; set; }

    public SceneObject FishMove { get; set; } = null!;

    /// <summary>The fish of one throw, in the order in which they come.</summary>
    public SceneObject?[] fishs { get; } = new SceneObject?[Slots];

    /// <summary>The kinds of these fish, from 1 to 9.</summary>
    public int[] fishsType { get; } = new int[Slots];

    /// <summary>The kinds that were caught, the first one first.</summary>
    public List<int> fishsTypeNet { get; } = [];

    private bool IsNetFull => fishsTypeNet.Count >= MostInNet;

    /// <summary>Throws the net, or catches with it.</summary>
    public void OnClickNet()
    {
        if (isNet)
        {
            Log.Info(NetIsPressed);
            Catch();
        }
        else if (canNet)
        {
            canFish = canNet = false;
            isNet = true;
            ShowDegree(Hooked);
            Target.ActiveSelf = true;
            Run(MakeTarget(1));
            stream = Run(NetMove());
        }
    }

    public void NetOver()
    {
        Array.Clear(fishs);
        Array.Clear(fishsType);
        fishsTypeNet.Clear();
    }

    private void Catch()
    {
        for (int i = 0; i < Slots; i++)
        {
            if (fishs[i].Alive() is not { } fish)
                continue;

            if (!IsNetFull && fish.LocalPosition.X is > 2.6f and < 3.4f && !netGetFishs.Contains(i))
            {
                Log.Info(FishIsCaught);
                netGetFishs.Add(i);
                fishsTypeNet.Add(fishsType[i]);
                fish.StopTweens();
                fish.SlideLocalTo(new Vector2(3.5f, 3), 0.5f).Ease(Ease.InOutSine);
                Shrink(fish);
            }
            else if (IsNetFull)
            {
                NetFishOver();
                return;
            }
        }
    }

    private IEnumerator NetMove()
    {
        for (int i = 0; i < Slots && !IsNetFull; i++)
        {
            Log.Info(FishIsNext);
            Run(GetNetFishs(i));
            yield return Wait.Seconds((float)Function.RandomDoubleNum(0, 1));
        }

        NetFishOver();
    }

    private IEnumerator GetNetFishs(int i)
    {
        Log.Info(FishSwims);
        var fish = FishMove.Clone(Object.Root.FindDeep("FrontSight2"));
        fish.Name = $"FishMove{i}";
        fish.ActiveSelf = true;
        fishs[i] = fish;
        fishsType[i] = Function.GetRandomNum(1, Kinds);
        fish.Get<Sprite>()!.Source = Catches.fishs[fishsType[i]];
        fish.LocalPosition = powerLeft;
        fish.MoveLocalTo(powerRight, 1).Ease(Ease.Linear);
        yield return Wait.Seconds(1);
        fish.StopTweens();
        Shrink(fish);
        yield return Wait.Seconds(0.5f);
        fish.Destroy();
    }

    private static void Shrink(SceneObject fish) => fish.ScaleTo(new Vector3(0.02f, 0.02f, 1), 0.5f).Ease(Ease.InOutSine);

    /// <summary>Ends the throw, whether the net is full or no more fish come.</summary>
    private void NetFishOver()
    {
        stream?.Stop();

        // The rod may have a fish by now, and needs the target then.
        if (!isFishing)
            Target.ActiveSelf = false;

        Catches.GetNetFish();
        netGetFishs.Clear();
        isNet = false;
    }
}
