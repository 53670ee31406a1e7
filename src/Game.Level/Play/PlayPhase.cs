using static LevelScene.ProConst.Notify;

namespace LevelScene;

/// <summary>The commands and proxies that a level needs between its start and its result.</summary>
public static class PlayPhase
{
    private static readonly (string Name, Func<ICommand> Make)[] commands =
    [
        (COMMAND_ConditionNotEnough, () => new ConditionNotEnoughCommand()),
        (COMMAND_FinishLevel, () => new FinishLevelCommand()),
        (COMMAND_QuiteLevel, () => new QuiteLevelCommand()),
        (COMMAND_PlayReturn, () => new PlayReturnCommand()),
    ];

    private static Facade Facade => Facade.GetInstance();

    public static void Register()
    {
        Array.ForEach(commands, command => Facade.RegisterCommand(command.Name, command.Make));
        Facade.RegisterProxy(new PlayGameDataProxy());
        Facade.RegisterProxy(new PlayLevelServerDataProxy());
    }

    public static void Remove()
    {
        Array.ForEach(commands, command => Facade.RemoveCommand(command.Name));
        Facade.RemoveProxy(PlayGameDataProxy.NAME);
        Facade.RemoveProxy(PlayLevelServerDataProxy.NAME);
    }
}
