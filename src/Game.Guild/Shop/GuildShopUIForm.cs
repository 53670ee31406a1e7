using Engine;

namespace Dialog3D;

/// <summary>Goods for what the player has gathered in guild matches, a tab for each theme.</summary>
public sealed class GuildShopUIForm : BaseDialog<GuildShopMediator>
{
    public ToggleGroup tabPanel { get; set; } = null!;

    public SceneObject ScrollView_TopToBottom { get; set; } = null!;

    public Text time { get; set; } = null!;

    public Image moneyIcon { get; set; } = null!;

    public Text moneyText { get; set; } = null!;

    public Button CloseButton { get; set; } = null!;
}
