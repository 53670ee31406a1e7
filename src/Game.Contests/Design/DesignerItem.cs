using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.MessageName;
using static RareviZudiriMatchScene.ProConst.MessageType;

namespace RareviZudiriMatchScene;

/// <summary>A theme: what it asks for, until when, and what can be won.</summary>
public sealed class DesignerItem : PrizeItem
{
    private DesignThemeData? curItemData;
    private Countdown? leftSeconds;

    public Text title { get; set; } = null!;

    public Text describ { get; set; } = null!;

    public Text leftTime { get; set; } = null!;

    public Text designTicket { get; set; } = null!;

    public Text m_joinAwdid { get; set; } = null!;

    public Text m_3StarAwdid { get; set; } = null!;

    public Text m_4StarAwdid { get; set; } = null!;

    public Text m_5StarAwdid { get; set; } = null!;

    public SceneObject btnjoin { get; set; } = null!;

    public SceneObject transLock { get; set; } = null!;

    /// <param name="index">Is not used: a card looks the same wherever it stands.</param>
    public void SetItemData(DesignThemeData theme, int index, int shopLevel)
    {
        curItemData = theme;
        leftSeconds = new Countdown(theme.date1, theme.date2, theme.Told);
        title.Text = theme.labelname ?? "";
        describ.Text = theme.contents ?? "";
        leftTime.Text = leftSeconds.Text;

        int level = VoteResult.Number(theme.grades);
        transLock.ActiveSelf = shopLevel < level;
        transLock.Write("Text", $"店铺{level}级解锁");
        btnjoin.ActiveSelf = shopLevel >= level;
        designTicket.Text = "x" + theme.ticket;
        Object.ShowTicketIcon("BtnJoin/ticket");
        m_joinAwdid.Text = theme.ppa ?? "";
        m_3StarAwdid.Text = theme.prizes3 ?? "";
        m_4StarAwdid.Text = theme.prizes4 ?? "";
        m_5StarAwdid.Text = theme.prizes5 ?? "";
        Object.ShowGround(theme.maketype);
        reward?.ActiveSelf = false;
    }

    public void ButtonOnClick() => SendMessage(MESSAGE_ItemButtonClick, MESSAGE_JoindMatch, curItemData);

    protected override void RegisterComponent()
    {
        RegisterGameObjectEvent("BtnJoin", PointerKinds.Click, _ => ButtonOnClick(), SoundAudio3DEnum.System_ClickSound);
        for (int k = 0; k < 4; k++)
            RegisterGameObjectEvent($"BtnBox{k}", PointerKinds.Click, ShowBoxAwd, SoundAudio3DEnum.System_ClickSound);
    }

    protected override void Tick()
    {
        if (leftSeconds?.HasMoved() == true)
            leftTime.Text = leftSeconds.Text;
    }
}
