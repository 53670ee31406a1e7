/*
 * Plays levels of the hall for tests that stop a game after a payment and start it again from the
 * same files. The small classes only choose the kind of level, and Play is the place for something
 * to do in it. Begin returns the running machine, which the caller has to dispose of.
 */
using Engine;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>A friend's day, in which the player has used an item.</summary>
public sealed class HelpDeed() : HallLevelDeed(HelpLevel)
{
    public override string Name => "help for a friend";

    protected override void Play() => PropertyController.Instance.UpdateProperty(PropertyEnum.AddStep);
}

public sealed class MatchLevelDeed() : HallLevelDeed(GameMatchLevel)
{
    public override string Name => "level of the hall's match";
}

public sealed class TakeoutDeed() : HallLevelDeed(CookingLevel)
{
    public override string Name => "takeout of the hall";
}

/// <summary>A level of the hall that can't be continued later.</summary>
public abstract class HallLevelDeed(GameTypeEnum type) : PaidDeed
{
    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var machine = new HouseMachine(files, isNew: true);
        // Runs when the machine is up but the level is not yet entered, so the caller sees the
        // state from before the payment.
        beforePaying();
        LevelDoor.Enter(machine.World, type);
        new LevelPlayer(machine.World).AnswerPopup();
        machine.World.Advance(3);
        Play();
        return machine;
    }

    public override IDisposable StartAgain(MemoryPlayerFiles files) => new HouseMachine(files, isNew: false);

    protected virtual void Play()
    {
    }
}
