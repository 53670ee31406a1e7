using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The guild's chat. Members write, ask for help, share red packets, and go to the guild's match from here.</summary>
public sealed class GuildChatMediator : BaseDialogMediator<GuildChatUIForm>
{
    private const int OwnRow = 1;

    /// <summary>How far the match's banner pushes the messages down.</summary>
    private const float BannerHeight = 235;
    private const float BannerPlace = 484;

    private AskHelpButton askHelp = null!;
    private List<GuildChatSimpleMsg> m_listChatMsg = [];
    private bool isListSet;
    private bool leadsToMatch;

    private static ResqusetTool Server => ResqusetTool.Instance;
    private GuildProxy Guild => Facade.InstanceProxy<GuildProxy>();
    private GuildMatchProxy GuildMatch => Facade.InstanceProxy<GuildMatchProxy>();
    private static UserProxy User => ProxyCollection.userProxy;
    private static UIManager Forms => UIManager.GetInstance();

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Notify.Guild_ChatInit] = typeof(GuildChatMsgCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Guild_ChatInit] = told =>
        {
            askHelp.StartCd();
            Bind(told);
            ShowHint(ServerTexts.Waiting);
        },
        [Define.Notify.Guild_ChatInitTop] = told => ShowTop(((GuildData)told.Body!).guildDetailData),
        [Define.Notify.Guild_ChatAdd] = told =>
        {
            Bind(told);
            if (!view.m_listView.IsDragged)
                view.m_listView.ScrollToEnd();
        },
        [Define.Notify.Guild_ChatUpdate] = Bind,
        [Define.Notify.Guild_ChatRoomClose] = _ => Dismiss(),
        [Define.Notify.Guild_ActiveCheck] = _ => ShowBanner(),
        [Define.Notify.Guild_ActiveJoinNum] = told => view._Mask.Need<Text>("sysAction/players/counts").Text = $"已有{told.Body}人参与",
        [GuildChatMsgCommand.Unsent] = told => GiveBack((GuildChatSimpleMsg)told.Body!),
        [GuildProxy.LoadFailed] = _ => ShowHint(SysConfig.NetOn ? ServerTexts.Failed : ServerTexts.Offline),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        askHelp = new AskHelpButton(view);
        view.AddClickEvent(view.btnClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btnDetial, () => SendInstanceCommand<OpenGuildDetailCommand>(Guild.guildID));
        view.AddClickEvent(view.BtnSend, Send);
        view.input.Submitted.Add(_ => Send());
        view.AddClickEvent(view.BtnAskHelp, AskForHelp);
        view.AddClickEvent(view.BtnHelp, () => SendDisposableCommand<ShowHelpCommand>(HelpType.S), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view._btnJoinGidActive, JoinMatch, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view._btnGidMatchRank, ShowMatchRank, SoundAudio3DEnum.Dialog_Open);
        view.EnableClickEvent(view.BtnAskHelp, false);
        ShowHint(ServerTexts.Waiting);
        SendCommand(Define.Notify.Guild_ChatInit);
    }

    /// <summary>At midnight a match may begin or end.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.HourBegan)
            new GuildCheckActiveCmd().CheckActives();
    }

    public override void Dismiss()
    {
        Guild.CloseChatRoom();
        base.Dismiss();
        SendInstanceCommand<LeaveGuildMatchCmd>();
    }

    /// <summary>
    /// Leaves the room however the chat was closed, as a link out of the guild's shop closes all dialogs. Only the way to the match
    /// keeps it.
    /// </summary>
    public override void OnRemove()
    {
        base.OnRemove();
        if (!leadsToMatch)
            SendInstanceCommand<LogoutChatRoomCommand>();
    }

    private void Bind(INotification told)
    {
        m_listChatMsg = ((GuildData)told.Body!).listMsg;
        if (isListSet)
            view.m_listView.Refresh(m_listChatMsg.Count);
        else
            view.m_listView.Show(m_listChatMsg.Count, row => row.Object.Get<GuildChatItem>()!.SetItemData(m_listChatMsg[row.Index]), RowOf);

        isListSet = true;
        ShowHint("公会里静悄悄的，先说句话吧");
    }

    private int RowOf(int index) => m_listChatMsg[index].uid == Speaker.Current.Id ? OwnRow : 0;

    private void ShowHint(string hint)
    {
        view.emptyTip.Text = hint;
        view.emptyTip.Object.Parent!.ActiveSelf = m_listChatMsg.Count == 0;
    }

    private void ShowTop(GuildDetailData? guild)
    {
        if (guild == null)
            return;

        view.guildid.Text = "";
        view.guildName.Text = ServerTexts.OneLine(guild.names, 12);
        view.guildIcon.Picture = Gloabal.Rule.LoadGuildIconSprite(guild.headid);
    }

    /// <summary>The server masks bad words, and the masked text is sent.</summary>
    private void Send()
    {
        // The player can go on typing at once.
        view.input.Focus();
        string text = view.input.Text;
        if (string.IsNullOrWhiteSpace(text))
        {
            GuildProxy.ShowToast("发送内容不能为空！");
            return;
        }

        view.input.Text = "";

        if (!ResqusetTool.CanAsk)
        {
            GiveBack(NomalChatMsg(text));
            return;
        }

        Server.RequestCheckSensitiveWords(text, (isChecked, covered, _) =>
        {
            if (!isChecked)
                GiveBack(NomalChatMsg(text));
            else if (covered.Length == 0)
                GuildProxy.ShowToast("发送内容不能为空！");
            else
                SendCommand(Define.Notify.Guild_ChatInit, NomalChatMsg(covered), GuildChatMsgCommand.Say);
        });
    }

    /// <summary>
    /// What didn't reach the guild can be sent again: words stand in the field, unless the player has begun to write others, and the
    /// request for power doesn't have to wait for hours.
    /// </summary>
    private void GiveBack(GuildChatSimpleMsg message)
    {
        GuildProxy.ShowToast(ServerTexts.Unsent);
        if (message.tipstype == GuildMessageKind.PowerHelp)
            askHelp.Cancel();
        else if (view.input.Text.Length == 0)
            view.input.Text = message.contents;
    }

    private void AskForHelp()
    {
        // First, as a request that can't be sent is given back at once.
        askHelp.Begin();
        SendCommand(Define.Notify.Guild_ChatInit, AskForHelpMsg(), GuildChatMsgCommand.AskForPower);
    }

    private GuildChatSimpleMsg NomalChatMsg(string text)
    {
        var message = MakeMessage(GuildMessageKind.Text);
        message.contents = text;
        message.vip = User.VipMark;
        return message;
    }

    private GuildChatSimpleMsg AskForHelpMsg() => MakeMessage(GuildMessageKind.PowerHelp);

    private GuildChatSimpleMsg MakeMessage(string kind)
    {
        var speaker = Speaker.Current;
        return new()
        {
            uid = speaker.Id,
            names = speaker.Name,
            headid = speaker.Head,
            gid = Guild.guildID,
            tipstype = kind,
            types = "1"
        };
    }

    private void ShowBanner()
    {
        view._btnJoinGidActive.Object.ActiveSelf = !GuildMatch.IsOver;
        view._btnGidMatchRank.Object.ActiveSelf = GuildMatch.IsOver;
        view._Mask.Need<Text>("sysAction/actDes").Text = GuildMatch.IsOver ? "系统消息：本轮活动已结束！" : "系统消息：公会挑战赛开始了！";
        if (view._Mask.ActiveSelf)
            return;

        view._Mask.ActiveSelf = true;
        view.m_listView.Object.Rect!.LowerTop(BannerHeight);
        var banner = view._Mask.Need("sysAction");
        banner.MoveLocalTo(banner.LocalPosition with { Y = BannerPlace }, .3f).After(.2f);
        view.m_listView.ScrollToEnd();
    }

    private void JoinMatch()
    {
        if (!GuildMatch.IsActiveValid)
            return;

        leadsToMatch = true;

        if (Forms.CurrentScene == ProConst.GameScene.SCENE_GuildMatch)
        {
            SendInstanceCommand<CloseDialogCommand>(ViewDefineName);
            SendInstanceCommand<OpenGuildActiveCommand>();
            return;
        }

        var match = new SwitchSceneData
        {
            nextSceneName = ProConst.GameScene.SCENE_GuildMatch,
            loadingUIFormName = LoadingScene.ProConst.UIForm.Loading_Form,
            minShowLoadingTime = 0,
        };
        SendDisposableCommand<SwitchSceneCommand>(match, SwitchSceneCommand.SwitchToScene);
        Server.RequestOpenPage(ProConst.GameScene.SCENE_GuildMatch, true);
    }

    private void ShowMatchRank()
    {
        if (GuildMatch.GuildMatch_Data.activeJoinNum is { STE: not 0 })
            SendInstanceCommand<OpenGuildActiveCommand>();
        else
            GuildProxy.ShowMessage("您的公会没有成员参与活动，没有获得排名");
    }
}
