namespace Editors;

public sealed partial class StoryEditorDialog
{
    [PublicAPI]
    public void OnValueChanged_is_branch_story(bool isOn) { }
}
