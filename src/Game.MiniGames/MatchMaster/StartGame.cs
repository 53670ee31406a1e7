/*
 * Gives the shell its three commands, the notification that reports a finish, and a factory that
 * makes new proxies at each call.
 */
using MiniGames;

namespace RedidAdidovOzara;

public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, OpenResultCommand>(
    ProConst.Notify.COMMAND_ShowFinish, () => [new MatchMasterDataProxy(), new MatchMasterArchiveProxy()]);
