using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>One guest: what they bring, what they like, and how close they are to the shop.</summary>
public sealed class CustomerDetailUIForm : BaseDialog<CustomerDetailUIFormMediator>
{
    public SceneObject CustomerPanel { get; set; } = null!;

    public SceneObject titleBg { get; set; } = null!;

    public SceneObject typePanel { get; set; } = null!;

    /// <summary>Holds everything that is only shown for regulars.</summary>
    public SceneObject regular { get; set; } = null!;

    public SceneObject stranger { get; set; } = null!;

    public Text work { get; set; } = null!;

    public TextAni tip { get; set; } = null!;

    public TextAni heart { get; set; } = null!;

    public SceneObject tagsPanel { get; set; } = null!;

    /// <summary>Says how the friendship grows.</summary>
    public Text friendship { get; set; } = null!;

    public Text levelName { get; set; } = null!;

    public SceneObject progressPanel { get; set; } = null!;

    public Button IntroduceButton { get; set; } = null!;

    public Button CancelButton { get; set; } = null!;

    public Button UpgradeButton { get; set; } = null!;

    public PurseView moneyPanel { get; set; } = null!;

    public LevelUpShow animation { get; set; } = null!;
}
