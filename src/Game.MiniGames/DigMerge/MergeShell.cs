using Gloabal;

namespace MiniGames.Merge;

public abstract class MergeShell<TStart, TEnd, TFinish>(MergeGame game) : GameShell
    where TStart : MergeStartCommand, new() where TEnd : MergeEndCommand, new() where TFinish : MergeFinishCommand, new()
{
    protected sealed override void RegisterCommand()
    {
        SharedCommand<CreateDummyCommand>(ProConst.Notify.COMMAND_CreateDummyData);
        Command<TStart>(ProConst.Notify.COMMAND_StartGame);
        Command<TEnd>(ProConst.Notify.COMMAND_EndGame);
        Command<TFinish>(MergeNotify.COMMAND_ShowFinishUI);
        SharedCommand<ADCommand>(ProConst.Notify.COMMAND_AD);
    }

    protected sealed override void RegisterProxy() => Array.ForEach(game.NewProxies(), Proxy);
}
