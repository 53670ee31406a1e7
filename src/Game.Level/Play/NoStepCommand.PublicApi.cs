namespace LevelScene;

public sealed partial class NoStepCommand
{
    [PublicAPI]
    public static void PopupTip(string text) => ShowTip(text);
}
