using Engine;
using Gloabal;
using KVX;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>The tabs of the guild's shop, which are named for their money.</summary>
public sealed class GuildShopToggleAdapter(ToggleGroup tabs, MoneyType first) : ToggleAdapter(tabs)
{
    private const string Prefix = "Toggle";

    private static readonly SKColor normalOutline = new(128, 101, 75);
    private static readonly SKColor selectedOutline = new(153, 50, 34);

    public static int MoneyOf(string tab) => Cell.Number(tab.Replace(Prefix, "", StringComparison.Ordinal));

    public override void UpdateData()
    {
        foreach (var toggle in GetToggles(firstToggleGroup))
            ShowChoice(toggle, toggle.Checked);

        var tab = GetToggle(firstToggleGroup, $"{Prefix}{first:D}") ?? GetToggle(firstToggleGroup, TabToggleName.SugarBean)!;
        if (tab.Checked)
            OnToggleChanged(firstToggleGroup, tab, isOn: true);
        else
            tab.Checked = true;
    }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        ShowChoice(toggle, isOn);
        if (!isOn)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        GuildMatchProxy.curShopType = MoneyOf(toggle.Name) is > 0 and var money ? money : GuildMatchProxy.curShopType;
        SendCommand(Define.Command.GuildShopToggle, (MoneyType)GuildMatchProxy.curShopType);
    }

    private static void ShowChoice(Toggle toggle, bool isOn) =>
        toggle.Object.Need<Text>("Label").Outline = isOn ? selectedOutline : normalOutline;

    public static class TabToggleName
    {
        public const string SugarBean = "Toggle13";
        public const string Strawberry = "Toggle14";
        public const string PassionFruit = "Toggle15";
        public const string Watermelon = "Toggle16";
        public const string SpunSugar = "Toggle17";
    }
}
