using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>The tabs of the rankings. Two are locked until their feature is open.</summary>
public sealed class RankToggleAdapter(ToggleGroup tabs, RankTab first) : ToggleAdapter(tabs)
{
    private static readonly Dictionary<RankTab, string> rankToggleName =
        Enum.GetValues<RankTab>().ToDictionary(tab => tab, tab => $"{tab}".ToLowerInvariant());

    private static readonly SKColor normalOutline = new(154, 100, 77, 76);
    private static readonly SKColor selectedOutline = new(203, 112, 24);

    public RankTab selectedType { get; private set; } = first;

    public static string GetToggleName(RankTab tab) => rankToggleName.GetValueOrDefault(tab, rankToggleName[RankTab.Shop]);

    public void SwitchRankTab(RankTab tab)
    {
        selectedType = tab;
        SendCommand(Define.Command.CommonRankList, tab);
    }

    public override void UpdateData()
    {
        ShowLock(RankTab.Design, UnlockEntranceType.SweetDesign);
        ShowLock(RankTab.Rank, UnlockEntranceType.GradeMatch);
        foreach (var toggle in GetToggles(firstToggleGroup))
            Colour(toggle, toggle.Checked);

        var selected = ToggleOf(selectedType);
        if (selected.Checked)
            OnToggleChanged(firstToggleGroup, selected, isOn: true);
        else
            selected.Checked = true;
    }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        Colour(toggle, isOn);
        if (!isOn)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        SwitchRankTab(Enum.TryParse(toggle.Name, ignoreCase: true, out RankTab tab) ? tab : selectedType);
    }

    private void Colour(Toggle toggle, bool isOn)
    {
        ChangeToggleTextColor(firstToggleGroup, toggle, isOn);
        ChangeToggleTextOutlineColor(toggle, isOn, selectedOutline, normalOutline);
    }

    private Toggle ToggleOf(RankTab tab) => GetToggle(firstToggleGroup, GetToggleName(tab))!;

    private void ShowLock(RankTab tab, UnlockEntranceType entrance)
    {
        var toggle = ToggleOf(tab).Object;
        toggle.Need("lock").ActiveSelf = toggle.Need("Button").ActiveSelf = !ShopUnlock.IsEntrancenOpened(entrance);
        SelfFunction.AddClickListener(toggle.Need<Button>("Button"), () => ShowUnLockTip(entrance));
    }

    private void ShowUnLockTip(UnlockEntranceType entrance) =>
        ToastAnimTool2.ShowTip(firstToggleGroup.Object.Parent!.Parent!, $"店铺等级到达{ShopUnlock.GetEntranceLevel(entrance)}级后方可解锁");
}
