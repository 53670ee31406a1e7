using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>A row of tabs, one for each kind of shop and called by it.</summary>
public abstract class DesignToggleAdapter(ToggleGroup tabs) : KVX.ToggleAdapter(tabs)
{
    public ShopType selectedShopType { get; set; }

    /// <summary>Tabs that are called by no shop stand for the first one.</summary>
    public static ShopType GetType(string name) =>
        Enum.TryParse(name, out ShopType shop) && shop is >= ShopType.Zodizi and <= ShopType.Tea ? shop : ShopType.Zodizi;

    /// <summary>Shows what belongs to a shop.</summary>
    public abstract void SwitchShop(ShopType type);

    /// <summary>Shows which tabs are open.</summary>
    public abstract void CheckLabelState();

    public void Switch(ShopType type)
    {
        if (TabOf(type) is not { } tab) return;
        if (tab.Checked)
        {
            SwitchShop(type);
        }
        else
        {
            tab.Checked = true;
        }
    }

    /// <summary>Does what a tap on the tab does.</summary>
    public void GuideSwitch(ShopType type)
    {
        if (TabOf(type) is { Checked: false } tab)
        {
            tab.Checked = true;
            return;
        }
        AudioComponent.PlayClipAtPoint(SoundAudioEnum.System_ClickSound);
        SwitchShop(type);
    }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        ChangeToggleTextOutlineColor(group, toggle, isOn);
        if (isOn)
        {
            AudioComponent.PlayClipAtPoint(SoundAudioEnum.System_ClickSound);
            SwitchShop(GetType(toggle.Name));
        }
    }

    private Toggle? TabOf(ShopType type) => GetToggle(firstToggleGroup, type.ToString());
}
