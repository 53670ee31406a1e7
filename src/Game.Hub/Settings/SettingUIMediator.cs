using ChannelIF;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;
using Names = Dialog3D.Define.UIName;
using Player = ClientDefine.Store.Player;

namespace Dialog3D;

/// <summary>The settings: sound, name and picture, account, and links to help.</summary>
public sealed class SettingUIMediator : BaseDialogMediator<SettingUI>
{
    private const float SliderSteps = 10;
    private const string OffMarker = "Button/Image";

    private static readonly HeadFit fit = new(Badge: (.7f, -35), Cat: (.7f, -20), Person: (1, -30));

    public SettingOutput G_Data { get; private set; } = new();

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Setting_Init] = typeof(SettingCommand),
        [Define.Notify.Setting_Update] = typeof(UpdateSoundCommand),
        [BindingCommand.Name] = typeof(BindingCommand),
        [SyncBindingCommand.Name] = typeof(SyncBindingCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Setting_Init] = told => InitData((SettingOutput)told.Body!),
        [ProConst.Notify.Notify_UpdateNickname] = told => SetName(told.Type ?? ""),
        [Define.Notify.SelectHeadInfo_Change] = told => SetHead((string)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        BindProfile();
        BindLinks();
        Bind("btn_close", Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendCommand(Define.Notify.Setting_Init);

        // The sliders are bound after they were filled, or that would count as a change by the player.
        BindAudio(view.soundPanel, SoundTypeEnum.Sound, UpdateSoundCommand.SoundSwitch);
        BindAudio(view.musicPanel, SoundTypeEnum.Music, UpdateSoundCommand.MusicSwitch);
    }

    public void InitData(SettingOutput data)
    {
        G_Data = data;
        ShowAudio(view.soundPanel, data.soundOn, data.soundVolume * Player.SoundVolume_Max);
        ShowAudio(view.musicPanel, data.musicOn, data.musicVolume * Player.MusicVolume_Max);
        view.versionText.Text = $"Vis.{data.recordVersion}";
        view.idText.Text = data.userId;
        SetUserType();
        SetName(data.nickname);
        SetHead(data.headUrl);
        view.headDot.ActiveSelf = CheckDot.IsChangeHead();
        bool hasAllLinks = ChannelCommon.IsOwn(SysConfig.SysChannel);
        view.middlePanel.ActiveSelf = hasAllLinks;
        view.middlePanel1.ActiveSelf = !hasAllLinks;
    }

    /// <summary>Shows the account panel of the channel, and hides all others, whichever way the player has signed in.</summary>
    public void SetUserType()
    {
        foreach (string hidden in (string[])["loginPanel", "userPanel", "userButton_temp"])
            view.Object.Need(hidden).ActiveSelf = false;

        view.Object.Need("channelPanel").ActiveSelf = true;
    }

    public void SetHead(string headId)
    {
        G_Data.headUrl = headId;
        fit.Show(view.headImg, headId);
    }

    public void UpdateVolume(SoundTypeEnum type, float steps)
    {
        float most = type == SoundTypeEnum.Sound ? Player.SoundVolume_Max : Player.MusicVolume_Max;
        SendCommand(Define.Notify.Setting_Update, new SettingVolumeOutput(type, most * steps / SliderSteps));

        // Plays a sound as a sample of the new volume. Music is heard anyway.
        if (type == SoundTypeEnum.Sound)
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
    }

    private static void ShowAudio(SceneObject panel, bool isOn, float volume)
    {
        panel.Need(OffMarker).ActiveSelf = !isOn;
        panel.Need<Slider>("Slider").Value = volume * SliderSteps;
    }

    private void SetName(string nickname)
    {
        G_Data.nickname = nickname;
        view.nameText.Text = nickname;
        view.channelText.Text = nickname;
    }

    private void BindAudio(SceneObject panel, SoundTypeEnum type, string flip)
    {
        panel.Need<Slider>("Slider").Changed.Add(steps => UpdateVolume(type, steps));
        view.AddClickEvent(panel.Need<Button>("Button"), () =>
        {
            panel.Need(OffMarker).ActiveSelf ^= true;
            SendCommand(Define.Notify.Setting_Update, null, flip);
        });
    }

    private void BindProfile()
    {
        Bind("topPanel/IDPanel/Button", () => ChangeHeadInfoUIMediator.CopyId(view.Object, G_Data.userId));
        Bind("topPanel/NamePanel/Button",
            () => Open(Names.ChangeName, new ChangeNameInput(ChangeNameType.Player, G_Data.userId)), SoundAudio3DEnum.Dialog_Open);
        Bind("topPanel/userPanel/editBtn", () =>
        {
            view.headDot.ActiveSelf = false;
            Open(Names.SelectHead, G_Data.headUrl);
        }, SoundAudio3DEnum.Dialog_Open);
        Bind("loginPanel/qqBtn", () => SendCommand(BindingCommand.Name, LoginType.QQ, BindingCommand.LoginRequest));
        Bind("loginPanel/wechatBtn", () => SendCommand(BindingCommand.Name, LoginType.WEIXIN, BindingCommand.LoginRequest));
        Bind("bottomPanel/Button", () =>
        {
            Open(Names.Waiting);
            SendDisposableCommand<UploadRecordCommand>();
        });
    }

    private void BindLinks()
    {
        Bind("topBG/tipButton", () => Open(Names.ExchangeGift));
        Bind("middlePanel/button1", GamePages.ContactService);
        Bind("middlePanel/button2", GamePages.QQGroup);
        Bind("middlePanel/button3", () => Open(Names.MemberList));
        Bind("middlePanel/button4", () => Open(Names.PrivacySetting));
        Bind("middlePanel/button5", GamePages.UserAgreement);
        Bind("middlePanel/button6", () => Open(Names.LogoutDialog));
        Bind("middlePanel1/button7", GamePages.PrivacyAgreement);
        Bind("middlePanel1/button8", GamePages.UserAgreement);
        Bind("middlePanel1/button9", () => Open(Names.LogoutDialog));
    }

    private void Bind(string path, Action action, string sound = SoundAudio3DEnum.System_ClickSound) =>
        view.AddClickEvent(view.Object.Need<Button>(path), action, sound);

    private void Open(string dialog, object? body = null) => SendInstanceCommand<ShowDialogCommand>(dialog, body);
}
