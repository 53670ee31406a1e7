using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>What the president and managers can change about the guild.</summary>
public sealed class GuildModifyUI : BaseDialog<GuildModifyUIMediator>
{
    public Button BtnCloseSetting { get; set; } = null!;

    public Button BtnModifyIcon { get; set; } = null!;

    public Image setPanGuildIcon { get; set; } = null!;

    public Text guildName { get; set; } = null!;

    public InputFieldExtend inputName { get; set; } = null!;

    public InputFieldExtend inputDes { get; set; } = null!;

    public Button btnTypeLeft { get; set; } = null!;

    public Button btnTypeRight { get; set; } = null!;

    public Text setPanType { get; set; } = null!;

    public Button btnLvLeft { get; set; } = null!;

    public Button btnLvRight { get; set; } = null!;

    public Text setPanLvLimit { get; set; } = null!;

    public Button btnSetSave { get; set; } = null!;
}

public sealed class GuildModifyUIMediator : BaseDialogMediator<GuildModifyUI>
{
    private GuildProxy guildProxy = null!;
    private int lefevLimit = 1;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.SelectGuildIcon] = told => view.setPanGuildIcon.Picture = Rule.LoadGuildIconSprite((string)told.Body!),
    };

    private GuildDetailData Guild => guildProxy.Guild_Data.guildDetailData ??= new();

    public override void OnRegister()
    {
        base.OnRegister();
        guildProxy = Facade.InstanceProxy<GuildProxy>();
        view.AddClickEvent(view.BtnCloseSetting, Dismiss);
        view.AddClickEvent(view.BtnModifyIcon, () => SendInstanceCommand<OpemMedalCommand>());
        view.AddClickEvent(view.btnTypeLeft, SwitchDoor);
        view.AddClickEvent(view.btnTypeRight, SwitchDoor);
        view.AddClickEvent(view.btnLvLeft, () => ShowLevel(lefevLimit - 1));
        view.AddClickEvent(view.btnLvRight, () => ShowLevel(lefevLimit + 1));
        view.AddClickEvent(view.btnSetSave, Save);
        Fill();
    }

    private void Fill()
    {
        view.setPanGuildIcon.Picture = Rule.LoadGuildIconSprite(Guild.headid);
        view.guildName.Text = ServerTexts.OneLine(Guild.names, GuildScrollAdapter.LongestName);
        view.inputDes.Text = Guild.contents;
        view.setPanType.Text = GuildDoor.NameOf(Guild.types);
        view.setPanLvLimit.Text = Guild.lvg;
        view.inputName.Interactive = false;
    }

    private void SwitchDoor() =>
        view.setPanType.Text = view.setPanType.Text == GuildDoor.OpenName ? GuildDoor.ByApplicationName : GuildDoor.OpenName;

    /// <summary>Goes round from 1 to the player's own level.</summary>
    private void ShowLevel(int level)
    {
        lefevLimit = level < 1 ? guildProxy.shopLevel : level > guildProxy.shopLevel ? 1 : level;
        view.setPanLvLimit.Text = $"{lefevLimit}";
    }

    private void Save()
    {
        string description = view.inputDes.Text;
        if (description.Length == 0 && Guild.contents.Length > 0) GuildProxy.ShowToast("请输入不超过30个字的公会描述!");
        else if (description.Contains('*')) GuildProxy.ShowToast("公会描述不能包含*");
        else
        {
            guildProxy.UpdateGuildInfo(new GuildUpdateRequest
            {
                headid = GuildIconData.IdOf(view.setPanGuildIcon),
                contents = description,
                types = GuildDoor.FromName(view.setPanType.Text),
                lvg = view.setPanLvLimit.Text,
                gid = guildProxy.guildID,
            });
        }
    }
}

public sealed class OpenModifyGuildInfo : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(OpenModifyGuildInfo), DebugLevel.Info, GetType());
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.ModifyGuildInfo);
    }
}
