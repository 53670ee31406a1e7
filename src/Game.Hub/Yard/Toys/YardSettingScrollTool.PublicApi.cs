namespace Davo3VScene;

public sealed partial class YardSettingScrollTool
{
    private const int ItemsBeforeShown = 4;

    [PublicAPI]
    public void ScrollTo(int index)
    {
        int passed = Math.Min(index, Items.Count - 1) - ItemsBeforeShown;
        MoveTo(passed > 0 || index < 1 ? Length(passed) + layout.Spacing : 0);
    }
}
