/*
 * Drives the settings card of the hall and of a level. OnDialogAwake connects the buttons to the
 * public click methods, and OnDialogStart fills in the sliders, switches and account details. One
 * of the InitDialog overloads then fits the card to the place where it is opened. Most settings
 * are written straight to AudioManager or the user record and then shown anew from there, so the
 * card keeps no copy of them. Signing in goes to AccountBinding, and uploading goes to SaveUpload.
 */
using Engine;
using Gloabal;
using KVX;
using QVFW;
using GameStore = KVX.ResourceManager.GameStore;
using MessageType = DialogManager.PopupMessageType;

/// <summary>
/// The hall's settings: sound, the account and its save, and links to the makers. The card's height follows its contents.
/// </summary>
public sealed partial class SettingDialogController1 : Zodizi.BaseDialog
{
    /// <summary>
    /// The sliders run from 0 to 10 and the volumes from 0 to 1, so this factor converts between
    /// them in both directions.
    /// </summary>
    private const float SliderSteps = 10, SteppingAside = 0.15f;

    private static DialogManager Popups => DialogManager.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    private static ClientDefine.Store.User User => Records.UserData!;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// Makes a new binding at each use. Its answers come later, when the dialog may be closed, so
    /// the callback only touches a dialog that is still alive.
    /// </summary>
    private AccountBinding Binding => new(() => this.Alive()?.SetUserType());

    /// <summary>Whether the channel has accounts and customer service of its own.</summary>
    private static bool HasOwnService => SysConfig.SysChannel == ChannelIF.Channel.Store4;

    /// <summary>Sets the dialog up for the house.</summary>
    public void InitDialog()
    {
        bool hasService = AppInfo.GetUrl_ContactService().Length > 0, hasFeedback = AppInfo.FeedbackUrl.Length > 0;
        Object.Need("middlePanel/button1").ActiveSelf = hasService;
        Object.Need("middlePanel/button2").ActiveSelf = hasFeedback;
        // The panel goes altogether if neither of its buttons has an address, or if the channel
        // has a service of its own.
        Object.Need("middlePanel").ActiveSelf = !HasOwnService && (hasService || hasFeedback);
    }

    /// <summary>Sets the dialog up for a level. With a replay action it has a button to restart.</summary>
    public void InitDialog(Action CloseAction, Action? replayAction)
    {
        InitDialog();
        Object.Need("sexPanel").ActiveSelf = false;
        // Without a replay action the whole panel with the restart button is hidden, so the null
        // that is passed on below does no harm.
        Object.Need("buttonPanel").ActiveSelf = replayAction != null;
        CloseBy("btn_close", CloseAction);
        CloseBy("buttonPanel/replayButton", replayAction);
    }

    /// <summary>
    /// Fits the account area to the current sign-in state. It runs at the start and again after a
    /// binding has changed the record.
    /// </summary>
    public void SetUserType()
    {
        bool isGuest = User.login_type == 0;
        // At most one of the three panels shows. A channel with its own service shows the first,
        // whoever is signed in. Otherwise a guest gets the login buttons, if other accounts exist
        // at all, and a signed-in player gets the user panel.
        Object.Need("zeltraPanel").ActiveSelf = HasOwnService;
        Object.Need("loginPanel").ActiveSelf = !HasOwnService && isGuest && ChannelIF.LogonIF.HasOtherAccounts;
        Object.Need("userPanel").ActiveSelf = !HasOwnService && !isGuest;

        // Only players who have signed in can upload the save.
        Object.Need("bottomPanel/Button").ActiveSelf = !isGuest || ChannelIF.LogonIF.HasOtherAccounts;
        // Both labels get the nickname, though at most one of their panels is visible.
        Object.Need<Text>("zeltraPanel/Text").Text = Object.Need<Text>("userPanel/Text").Text = User.nickname;
        Object.Need<Image>("userPanel/Image").Picture = GameStore.LoadLoginTypePicture(User.login_type);
        Object.Need<Text>("bottomPanel/idButton/lbl").Text = $"账户 ID：{User.userId}";
    }

    public void OnClickSoundButton()
    {
        // Flips the switch, and ShowSwitches then reads the new state back from the audio manager.
        Audio.SoundOn ^= true;
        ShowSwitches();
    }

    public void OnClickMusicButton()
    {
        Audio.MusicOn ^= true;
        ShowSwitches();
    }

    /// <param name="value">From 0 to 10.</param>
    public void SetSlider1Text(float value)
    {
        // Moves the slider as well, so that a call from code keeps slider and volume in step. A
        // value of 7 gives a volume of 0.7.
        Object.Need<Slider>("upPanel/soundPanel/Slider").Value = value;
        Audio.SoundVolume = value / SliderSteps;
    }

    /// <inheritdoc cref="SetSlider1Text"/>
    public void SetSlider2Text(float value)
    {
        Object.Need<Slider>("upPanel/musicPanel/Slider").Value = value;
        Audio.MusicVolume = value / SliderSteps;
    }

    public void ClickMan() => SetSex(1);

    public void ClickWoman() => SetSex(0);

    /// <summary>
    /// The address is asked for at the click, and goes to the support command instead of being
    /// opened directly.
    /// </summary>
    public void OnClickButton1() =>
        OpenPage(AppInfo.GetUrl_ContactService(),
            page => Facade.GetInstance().SendDisposableCommand<PlayerSupportCommand>(page, "OpenURL"));

    public void OnClickButton2() => OpenPage(AppInfo.FeedbackUrl, page => World.Platform.WebPages.Open(page));

    public void OnClickButton4() => Popups.ShowMemberListDialog();

    public void OnClickGiftExchange()
    {
        var popup = Popups.GiftCodeExchangeDialog();
        // An empty input is ignored, and the popup stays open for another try.
        popup.OnConfirmButtonClick(() =>
        {
            if (popup.GetInputContent() is { Length: > 0 } code)
                popup.CheckCode(code);
        });

        // The popup doesn't darken what lies behind it. This card fades out meanwhile, so that both aren't confused.
        Object.FadeTo(0, SteppingAside);
        // The settings may have been closed before the popup, so the card only fades in again if
        // it is still alive.
        popup.OnDismiss(() => this.Alive()?.Object.FadeTo(1, SteppingAside));
    }

    public void OnClickQQButton() => Binding.BindQQ();

    public void OnClickWechatButton() => Binding.BindWechat();

    public void OnClickLogoutButton()
    {
        // With Ok_Cancel the left button is the one that agrees, the reverse of Cancel_Ok. The
        // handler that deletes everything hangs on that order, so type and side must be changed
        // together.
        var question = Popups.PopupMessageDialog("店铺、猫咪和全部进度都会删除，无法找回。\n注销后游戏将自动退出", MessageType.Ok_Cancel);
        question.WarnOfLoss();
        question.OnLeftButtonClick(() =>
        {
            // From here on nothing may be written. Records that are saved while the game closes would make a broken save.
            ZRK_Files.SetWriteLock(true);
            FileUtil.DeleteDirectory("/GameData/");
            FileUtil.DeleteDirectory("/data/");
            AccountBinding.Quit();
        });
    }

    public void OnClickCopyButton()
    {
        World.Platform.Clipboard.Text = User.userId;
        ToastAnimTool2.ShowTip(DialogCanvas.Object, "已复制：" + User.userId);
    }

    public void OnClickUploadRecordButton() => SaveUpload.Begin(DialogCanvas.Object);

    /// <summary>
    /// Only connects the buttons. The paths are those of the prefab, so renaming an object there
    /// means changing it here.
    /// </summary>
    protected override void OnDialogAwake()
    {
        CloseBy("btn_close", null);
        Bind("upPanel/soundPanel/Button", OnClickSoundButton);
        Bind("upPanel/musicPanel/Button", OnClickMusicButton);
        Bind("sexPanel/man", ClickMan);
        Bind("sexPanel/woman", ClickWoman);
        Bind("middlePanel/button1", OnClickButton1);
        Bind("middlePanel/button2", OnClickButton2);
        Bind("giftPanel/giftButton", OnClickGiftExchange);
        Bind("giftPanel/producersListButton", OnClickButton4);
        Bind("userPanel/Button", OnClickLogoutButton);
        Bind("bottomPanel/idButton", OnClickCopyButton);
        Bind("bottomPanel/Button", OnClickUploadRecordButton);
        Bind("loginPanel/qqBtn", OnClickQQButton);
        Bind("loginPanel/wechatBtn", OnClickWechatButton);
    }

    protected override void OnDialogStart()
    {
        BindSlider("upPanel/soundPanel/Slider", Audio.SoundVolume, SetSlider1Text);
        BindSlider("upPanel/musicPanel/Slider", Audio.MusicVolume, SetSlider2Text);
        ShowSwitches();
        ShowSex();
        SetUserType();
        Object.Need<Text>("bottomPanel/idButton/lbl1").Text = $"当前版本号 {AppInfo.GetAppVersionName()}";
    }

    private void Bind(string path, Action action) => Object.Need<Button>(path).AddClickMethod(action);

    /// <summary>
    /// Dismisses the dialog before the action runs, so the action must not count on an open dialog.
    /// A null action just closes.
    /// </summary>
    private void CloseBy(string path, Action? then) => SelfFunction.AddClickListener(Object.Need<Button>(path), () =>
    {
        Dismiss();
        then?.Invoke();
    }, SoundAudioEnum.Dialog_CloseSound);

    private void BindSlider(string path, float volume, Action<float> set)
    {
        var slider = Object.Need<Slider>(path);
        // Set before the listener is added, so that showing the stored volume doesn't call the
        // setter.
        slider.Value = volume * SliderSteps;
        slider.Changed.Add(set);
    }

    private void ShowSwitches()
    {
        Show("upPanel/soundPanel/Button", Audio.SoundOn, GameStore.LoadSettingSoundPicture);
        Show("upPanel/musicPanel/Button", Audio.MusicOn, GameStore.LoadSettingMusicPicture);

        // Takes the picture's loader as a function, because sound and music differ only in their
        // icons. The icon is a child named "Image" of the button.
        void Show(string path, bool isOn, Func<bool, Picture?> picture)
        {
            Object.Need<Image>(path).Source = isOn ? "Ui/RoundGreen" : "Ui/RoundOff";
            Object.Need<Image>(path + "/Image").Picture = picture(isOn);
        }
    }

    private void SetSex(int sex)
    {
        User.sex = sex;
        // Saved at once, since the dialog has no button to confirm the settings.
        ClientDefineFunction.Save(User);
        ShowSex();
    }

    private void ShowSex()
    {
        Object.Need("sexPanel/man/bg/point").ActiveSelf = User.sex == 1;
        // Any value other than 1 shows as woman, so exactly one of the two points is lit.
        Object.Need("sexPanel/woman/bg/point").ActiveSelf = User.sex != 1;
    }

    /// <summary>
    /// An empty address gives a tip instead of opening a page, so callers can pass on what AppInfo
    /// returns without checking it.
    /// </summary>
    private void OpenPage(string address, Action<string> open)
    {
        if (address.Length > 0)
            open(address);
        else
            ToastAnimTool2.ShowTip(DialogCanvas.Object, "敬请期待");
    }
}

/// <summary>Shows the makers of the game.</summary>
public sealed class MemberListController : Zodizi.BaseDialog
{
    protected override void OnDialogAwake() => AddClick_Close("btn_close");
}

public static class SettingDialogController1Entries
{
    extension(DialogManager dialogs)
    {
        public SettingDialogController1 ShowSettingDialog1() =>
            dialogs._NewDialog<SettingDialogController1>("Prefabs/PlayGameScene/SettingDialog").SetName(DialogManager.SETTING_POPUP_NAME);

        public MemberListController ShowMemberListDialog() => dialogs._NewDialog<MemberListController>("Prefabs/PlayGameScene/MemberList");
    }
}
