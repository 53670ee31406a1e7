using Engine;
using Gloabal;
using LevelScene;

namespace Game.Tests.Levels;

/// <summary>A level after its first move, with which its power is paid.</summary>
public sealed class LevelDeed : PaidDeed
{
    public override string Name => "level";

    protected override int ShopLevel => 20;

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new LevelStage(wins: 6, files: files).InChapter(1);
        stage.Player.OpenLevel(7);
        beforePaying();
        stage.Player.Start();
        stage.Player.PlayBoard(1);
        return stage;
    }
}

/// <summary>A level that goes on after its last step, for a card in place of an advert.</summary>
public sealed class MoreStepsDeed : PaidDeed
{
    public override string Name => "more steps";

    protected override int ShopLevel => 20;

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new LevelStage(wins: 6, files: files).InChapter(1);
        var player = stage.Player;
        var row = LevelProxies.Levels.GetSmallLevelSource(1, 1, 7);
        row.step = 1;
        row.label2Score = "900000";
        ProxyCollection.bagProxy.BuyGoods(GoodsType.AD_Tickect);
        player.OpenLevel(7);
        player.Start();
        player.PlayBoard();
        player.Wait(1);
        beforePaying();
        player.Tap("ADButton");
        player.Tap("btn_card");
        player.PlayBoard(1);
        return stage;
    }
}
