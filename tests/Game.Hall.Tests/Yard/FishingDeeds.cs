/*
 * Plays one turn at the pond on a machine of its own, so that the cost of a cast can be followed
 * in the player files. Begin casts with the given tackle, waits for the middle state, presses once
 * more and hands the running machine to the caller; StartAgain opens the same files as an existing
 * player.
 */
using Engine;
using Review;

namespace Game.Tests.Hall;

/// <summary>A turn at the hall's pond with a fish on the hook.</summary>
public sealed class RodDeed() : FishingDeed(bait: 1, FishingState.Bite)
{
    public override string Name => "bait at the hall's pond";
}

/// <summary>The same with a net that lies in the water.</summary>
public sealed class NetDeed() : FishingDeed(Net, FishingState.Netting)
{
    public override string Name => "net at the hall's pond";
}

public abstract class FishingDeed(int bait, FishingState middle) : PaidDeed
{
    public const int Net = 5;

    private const double Longest = 10;

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var machine = new HouseMachine(files, isNew: true);
        beforePaying();
        var pond = DialogManager.Instance.ShowFishingDialog();
        machine.World.Advance(1);
        pond.Click_SwtichBait1(bait - 1);
        pond.Click_Fishing();
        // The wait ends after ten seconds even if the state never comes.
        for (double waited = 0; waited < Longest && pond.fishing_state != middle; waited += Clock.Step)
            machine.World.Tick();

        pond.Click_Fishing();
        machine.World.Advance(0.5);
        return machine;
    }

    public override IDisposable StartAgain(MemoryPlayerFiles files) => new HouseMachine(files, isNew: false);
}
