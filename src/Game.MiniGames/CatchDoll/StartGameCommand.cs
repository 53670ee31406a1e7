/*
 * Restores the saved claw machine when the game starts: it checks the saved eggs against the
 * table, hands the state to the data proxy and then starts the scene. The archive, data and egg
 * proxies must be registered before.
 */
using Gloabal;
using MiniGames;

namespace CatchDollScene;

/// <summary>Opens the claw machine with the eggs that were in it.</summary>
public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.CatchDollUIForm)
{
    protected override void Begin()
    {
        Log.Info(Host.sceneName);
        var saved = CatchDollArchiveProxy.Current.CatchDoll_Archive;
        // Saved eggs hold numeric type ids while the table's are text, hence the formatting.
        saved.DropEggsWithout(typeId => CatchDollEggsDataProxy.Current.GetEggByTypeID($"{typeId}") != null);
        CatchDollDataProxy.Current.CatchDollShowMainUIData(new CatchDollData
        {
            lastResetTime = saved.lastRefreshTime,
            eggHouseInfo = saved.eggHouseInfo,
            eggPoolInfo = saved.eggPoolInfo,
            eggcoin = saved.eggcoin,
            Diamond = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond),
        });
        CatchDollSceneMain.Instance.CatchDollGameStart();
    }
}
