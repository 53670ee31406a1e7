using Engine;

namespace Dialog3D;

/// <summary>Presents a new cat, dish, guest or member of staff.</summary>
public sealed class NewMemberView : BaseDialog<NewMemberViewMediator>
{
    public Button okButton { get; set; } = null!;

    public SceneObject headFrame { get; set; } = null!;

    /// <summary>Where the newcomer comes from, when that isn't plain.</summary>
    public Text note { get; set; } = null!;

    public Text title1 { get; set; } = null!;

    public Text title2 { get; set; } = null!;

    public Text description { get; set; } = null!;

    public SceneObject nameFrame { get; set; } = null!;

    public Text name { get; private set; } = null!;

    public Image quality { get; set; } = null!;

    /// <summary>Newcomers that came while the card showed another one.</summary>
    internal Queue<object?> Waiting { get; } = [];

    protected internal override void OnReopened(object? data)
    {
        if (!Equals(data, initData))
            Waiting.Enqueue(data);
    }

    // In a template, "name" is the name of the object itself.
    protected override void OnDialogStart() => name = nameFrame.Need<Text>("Text");
}
