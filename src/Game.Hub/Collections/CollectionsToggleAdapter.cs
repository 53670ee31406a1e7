using Engine;
using KVX;

namespace Dialog3D;

/// <summary>The tabs of the pages. A tab's name is the number of its page, from "1" on.</summary>
public sealed class CollectionsToggleAdapter : ToggleAdapter
{
    private int mSelectedTag;

    public CollectionsToggleAdapter(ToggleGroup tabs) : base(tabs) => UpdateData();

    public void SwitchTagMenu(int page) => SendCommand(Define.Command.Collections_TogglePage, page);

    public override void UpdateData() => SwitchTagMenu(mSelectedTag);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (!isOn)
            return;

        if (int.TryParse(toggle.Name, out int number))
            mSelectedTag = number - 1;

        UpdateData();
    }
}
