/*
 * Registers the game's commands and proxies; LevelBase sends COMMAND_ShowFinish once an attempt is
 * decided.
 */
using MiniGames;

namespace CatGameScene;

public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, OpenResultCommand>(
    ProConst.Notify.COMMAND_ShowFinish, () => [new CatGameDataProxy(), new CatGameArchiveProxy()]);
