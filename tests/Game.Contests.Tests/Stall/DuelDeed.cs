using Engine;
using Game.Tests.Levels;

namespace Game.Tests.Contests;

/// <summary>A duel in the tower of stalls after its first move, with which its power is paid.</summary>
public sealed class DuelDeed : PaidDeed
{
    public override string Name => "duel of stalls";

    protected override int ShopLevel => 20;

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new StallStage(files: files);
        stage.Player.EnterTower();
        beforePaying();
        stage.Player.Challenge();
        stage.Player.PlayBoard(1);
        return stage;
    }
}
