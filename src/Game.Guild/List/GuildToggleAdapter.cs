using Engine;
using KVX;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>The tabs of the list of guilds: join one, or found one.</summary>
public sealed class GuildToggleAdapter : ToggleAdapter
{
    public const string JoinToggle = "Find";

    private const string CreateToggle = "Add";

    private static readonly SKColor norOutlineColor = new(153, 99, 76);
    private static readonly SKColor selectedOutlineColor = new(202, 111, 22);

    public GuildToggleAdapter(ToggleGroup tabs) : base(tabs) { }

    public GuildTab curTab { get; private set; } = GuildTab.JoinTab;

    public override void UpdateData()
    {
        foreach (var toggle in GetToggles(firstToggleGroup))
            Colour(toggle, toggle.Checked);

        SendNotification(Define.Notify.SwichGuildTab, curTab);
    }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        Colour(toggle, isOn);
        if (!isOn)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        curTab = toggle.Name switch
        {
            JoinToggle => GuildTab.JoinTab,
            CreateToggle => GuildTab.CteateTab,
            _ => curTab,
        };
        SendNotification(Define.Notify.SwichGuildTab, curTab);
    }

    private void Colour(Toggle toggle, bool isOn)
    {
        ChangeToggleTextColor(toggle, isOn, SKColors.White, SKColors.White);
        ChangeToggleTextOutlineColor(toggle, isOn, selectedOutlineColor, norOutlineColor);
    }
}
