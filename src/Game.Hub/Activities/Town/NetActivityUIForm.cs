using Engine;

namespace Davo3VScene;

/// <summary>The clover activity: each draw at the lucky wheel brings a clover, and those with the most win the top prize.</summary>
public sealed class NetActivityUIForm : TownActivityDialog<NetActivityUIFormMediator>
{
    public Button drawButton { get; set; } = null!;

    public Button giftButton { get; set; } = null!;

    public Image prizePicture { get; set; } = null!;

    public Text prizeName { get; set; } = null!;
}
