using Gloabal;

namespace MiniGames.Merge;

public abstract class MergeShell<TStart, TEnd, TFinish>(MergeGame game)
    : GameShell<TStart, TEnd, TFinish>(MergeNotify.COMMAND_ShowFinishUI, game.NewProxies)
    where TStart : MergeStartCommand, new() where TEnd : MergeEndCommand, new() where TFinish : MergeFinishCommand, new()
{
    protected sealed override void RegisterCommand()
    {
        base.RegisterCommand();
        SharedCommand<CreateDummyCommand>(ProConst.Notify.COMMAND_CreateDummyData);
        SharedCommand<ADCommand>(ProConst.Notify.COMMAND_AD);
    }
}
