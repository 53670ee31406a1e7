using Engine;
using KVX;
using QVFW;

namespace Davo3VScene;

/// <summary>"Toggle" shows all clothes, "Toggle1" to "Toggle9" those with the tag of that number.</summary>
public sealed class ClothToggleAdapter(ToggleGroup tabs) : ToggleAdapter(tabs)
{
    private const string All = "Toggle";

    private int tab;

    public void ShowAll() => GetToggle(firstToggleGroup, All)!.Checked = true;

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (!isOn)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        if (toggle.Name.StartsWith(All, StringComparison.Ordinal))
            tab = Cell.Number(toggle.Name[All.Length..]);

        UpdateData();
    }

    public override void UpdateData() => SendCommand(Define.Notify.CatChangeCloth_ClickTab, tab);
}
