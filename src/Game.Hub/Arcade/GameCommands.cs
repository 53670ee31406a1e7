using CookingScene;
using Dialog3D;
using Gloabal;
using MiniGames;
using QVFW;
using Names = Davo3VScene.Define.Notify;

namespace Davo3VScene;

/// <summary>Lists the games. For a player who comes back from a game, that game's detail page follows.</summary>
public sealed class GameInitCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var fresh = Facade.InstanceProxy<OwnedGameDataProxy>().data!.isNewList;
        var games = Facade.InstanceProxy<GameSourceDataProxy>().datas.OrderBy(row => row.sort)
            .Select(row => new GameItemViewData(row)
            {
                shopLevel = KVX.Rule.ShopUnlock.Level,
                isNew = fresh.Contains(KVX.Rule.ShopUnlock.LevelOf(row)),
            });
        Facade.InstanceProxy<GameViewDataProxy>().UpdateGameViewData(new GameViewData
        {
            moneySprite = Rule.LoadGoodsIcon(GoodsBigType.Money, $"{(int)MoneyType.Redemptionticket}"),
            ownedMoney = MoneyCostOutput.ToText(Tickets.Owned),
            gameList = [.. games],
        }, Names.Game_Init);

        if (SmallGameMgr.Launch.data is not { inputTimestamp.Length: > 0, gameState: GameState.Over_Normal or GameState.Over_Back } left)
            return;
        SendCommand(Names.Game_ClickItem, left.gameId);
        SendCommand(Names.Game_Detail, left.gameId);
        left.inputTimestamp = "";
        left.gameState = GameState.None;
        SmallGameMgr.Launch.Save();
    }
}

/// <summary>Selects the game whose id is the body.</summary>
public sealed class GameClickCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var proxy = Facade.InstanceProxy<GameViewDataProxy>();
        foreach (var game in proxy.data.gameList)
        {
            game.isClick = game.id == (string?)notification.Body;
            if (game.isClick) proxy.data.clickItem = game;
        }
        proxy.UpdateGameViewData(proxy.data, Names.Game_ClickItem);
    }
}

/// <summary>Shows progress and rewards of the game whose id is the body.</summary>
public sealed class GameDetailCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (SmallGameMgr.RowOf((string?)notification.Body) is not { } row) return;
        var game = MiniGame.WithId(row.id);
        var progress = game?.Progress ?? default;
        SendNotification(Names.Game_Detail, new GameItemViewData(row)
        {
            currentLevel = Math.Min(progress.Level, Math.Max(0, game?.TopLevel ?? 0)),
            singleScore = progress.BestScore,
            totalScore = progress.TotalScore,
            totalTime = progress.Seconds,
        }, "TypeUI");
        SendCommand(Names.GameReward_Init);
    }
}

/// <summary>Starts the game whose id is the body, if it has levels left and the player has enough tickets.</summary>
public sealed class GameCheckCommand : LoggedCommand
{
    /// <summary>Tells a player who has won all levels of a game that there are no more.</summary>
    public static void Congratulate() => GameUIFormMediator.PopMessage("恭喜您通关！\n您已完成本小游戏的全部关卡");

    protected override void Run(INotification notification)
    {
        string id = (string)notification.Body!;
        if (MiniGame.WithId(id) is { IsCompleted: true })
        {
            Congratulate();
        }
        else if (Tickets.Owned >= SmallGameMgr.RowOf(id)!.cost)
        {
            Start();
        }
        else
        {
            Tickets.OfferAdvert(SmallGameMgr.Launch.data!.sceneName, ClientDefine.AdPlace.ContinueSmallGame, Start);
        }

        void Start() => SendNotification(Names.Game_Check, id, "TypeUI");
    }
}
