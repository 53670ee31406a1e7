using QVFW;
using Names = Davo3VScene.Define.Notify;

namespace Davo3VScene;

/// <summary>Selects the game whose id is the body.</summary>
public sealed class GameClickCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var proxy = Facade.InstanceProxy<GameViewDataProxy>();
        foreach (var game in proxy.data.gameList)
        {
            game.isClick = game.id == (string?)notification.Body;
            if (game.isClick)
                proxy.data.clickItem = game;
        }

        proxy.UpdateGameViewData(proxy.data, Names.Game_ClickItem);
    }
}
