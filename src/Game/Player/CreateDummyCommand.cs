namespace Gloabal;

/// <summary>Gives a rich player for trials. Nothing in the game sends it.</summary>
public class CreateDummyCommand : MacroCommand
{
    protected override void InitializeMacroCommand()
    {
        Engine.Log.Info(nameof(CreateDummyCommand));
        AddSubCommand(() => new CreatePlayerDataArchiveCommand());
        AddSubCommand(() => new CreateDummyBagDataCommand());
    }
}
