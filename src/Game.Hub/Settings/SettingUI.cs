using Engine;

namespace Dialog3D;

/// <summary>Sound and music, the player's name and account, and the ways to everything about the game itself.</summary>
public sealed class SettingUI : BaseDialog<SettingUIMediator>
{
    public SceneObject soundPanel { get; set; } = null!;

    public SceneObject musicPanel { get; set; } = null!;

    /// <summary>All links to pages about the game, for the game's own channels.</summary>
    public SceneObject middlePanel { get; set; } = null!;

    /// <summary>Only the agreements and the way to delete the account, for other channels.</summary>
    public SceneObject middlePanel1 { get; set; } = null!;

    public Text nameText { get; set; } = null!;

    public Text channelText { get; set; } = null!;

    public Text idText { get; set; } = null!;

    public Text versionText { get; set; } = null!;

    public Image headImg { get; set; } = null!;

    public SceneObject headDot { get; set; } = null!;
}
