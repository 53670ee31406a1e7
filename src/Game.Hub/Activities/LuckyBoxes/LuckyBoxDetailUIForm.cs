using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>One lucky box: what is still in it, in three lines by rarity, and the buttons that open it.</summary>
public sealed class LuckyBoxDetailUIForm : LiveDialog<LuckyBoxDetailUIFormMediator>
{
    public Text title { get; set; } = null!;

    public Image box { get; set; } = null!;

    public SceneObject lines { get; set; } = null!;

    public Button btn_one { get; set; } = null!;

    public Button btn_ten { get; set; } = null!;

    public PurseView diamonds { get; set; } = null!;
}
