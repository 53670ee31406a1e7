using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>The tabs of the materials, in the order of their kinds; the first shows all.</summary>
public sealed class FoodMaterialsToggleAdapter(ToggleGroup tabs) : ToggleAdapter(tabs)
{
    private int selected;

    public void SwitchTagMenu(int tab)
    {
        selected = tab;
        SendCommand(Define.Notify.FoodUpgrade_ClickTab, tab);
    }

    /// <summary>Selects the first tab again, after the list was reset to all materials.</summary>
    public void ShowFirst()
    {
        selected = 0;
        GetToggles(firstToggleGroup)[0].Checked = true;
    }

    public override void UpdateData() => SwitchTagMenu(selected);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        int tab = GetToggles(group).IndexOf(toggle);
        if (!isOn || tab == selected)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        SwitchTagMenu(tab);
    }
}
