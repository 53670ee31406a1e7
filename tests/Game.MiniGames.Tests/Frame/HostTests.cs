using Engine;
using Game.Testing;
using MiniGames;

namespace Game.MiniGames.Tests;

public sealed class HostTests
{
    [Fact]
    public void A_game_sees_nothing_of_the_hub_and_gives_it_back()
    {
        using var stage = new GameStage("NoSuchScene");
        Assert.False(stage.Hub.Camera.Active);
        Assert.Equal(0, stage.World.ModelsFor(SmallGameMgr.Instance.GameCamera).Length);
        SmallGameMgr.Instance.ExitGame();
        stage.World.Advance(1);
        Assert.False(stage.IsOpen);
        Assert.True(stage.Hub.Camera.Active && stage.Hub.Find("btn_Cat").Active);
        Assert.Equal(10, Tickets.Owned);
    }
}
