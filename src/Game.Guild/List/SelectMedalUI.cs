using QVFW;

namespace Dialog3D;

/// <summary>Lets the player choose the emblem of a guild.</summary>
public sealed class SelectMedalUI : PictureChooser<SelectMedalUIMediator>;

public sealed class OpemMedalCommand : LoggedCommand
{
    protected override string LogLine => "SelectMedalCommand";

    protected override void Run(INotification notification) => SendInstanceCommand<ShowDialogCommand>(nameof(SelectMedalUI));
}
