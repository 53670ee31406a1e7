/*
 * Drives the yard's mediator directly and reads the outcome from the stage's words and dialogs
 * once the world's time has advanced. The mediator comes from the facade at each use, so a test
 * sets up its HubStage first.
 */
using System.Numerics;
using Davo3VScene;

namespace Game.Tests.Hub;

public sealed class YardMediatorTests
{
    private static YardMediator Yard => ProxyCollection.GetFacade().RetrieveMediator<YardMediator>()!;

    [Fact]
    public void The_small_toast_comes_after_its_delay_and_goes()
    {
        using var hub = new HubStage();
        Yard.ShowSmallToast("已放入背包", Vector3.Zero, useWorldPosition: false, delay: 3);

        // The steps add up: at 2.9 seconds the delay of 3 still holds, at 3.1 the words show, at
        // 6.1 they are gone.
        foreach (var (seconds, isShown) in new[] { (2.9, false), (0.2, true), (3, false) })
        {
            hub.World.Advance(seconds);
            Assert.Equal(isShown, hub.Words.Contains("已放入背包"));
        }
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void The_player_is_asked_for_a_rating_from_a_level_on(int level, bool isAsked)
    {
        using var hub = new HubStage(level);
        Yard.PopupRateAppDialog();
        hub.World.Advance(0.5);
        Assert.Equal(isAsked, hub.Dialogs.Contains("RateAppDialog"));
    }
}
