using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>The tabs of the bag, one for each kind of goods.</summary>
public sealed class BagToggleAdapter(ToggleGroup tabs) : ToggleAdapter(tabs)
{
    private static readonly Dictionary<string, GoodsBigType> kinds = new()
    {
        ["foodMaterial"] = GoodsBigType.FoodMaterial,
        ["upgradeMaterial"] = GoodsBigType.UpgradeMaterial,
        ["shoppingCard"] = GoodsBigType.ShoppingCard,
        ["snacks"] = GoodsBigType.Snacks,
    };

    public GoodsBigType selectedType { get; private set; } = GoodsBigType.FoodMaterial;

    public void SwitchShopMenu(GoodsBigType type)
    {
        selectedType = type;
        SendCommand(Define.Command.Bag_ToggleType, type);
    }

    public override void UpdateData() => SwitchShopMenu(selectedType);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        ChangeToggleTextOutlineColor(group, toggle, isOn);
        if (!isOn)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        SwitchShopMenu(kinds.GetValueOrDefault(toggle.Name, selectedType));
    }
}
