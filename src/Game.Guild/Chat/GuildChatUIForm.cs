using Engine;

namespace Dialog3D;

/// <summary>The guild's chat, below a bar with its name and emblem.</summary>
public sealed class GuildChatUIForm : BaseDialog<GuildChatMediator>
{
    public Button btnClose { get; set; } = null!;
    public Button btnDetial { get; set; } = null!;
    public Image guildIcon { get; set; } = null!;
    public Text guildName { get; set; } = null!;
    public Text guildid { get; set; } = null!;
    public ListView m_listView { get; set; } = null!;
    public Text emptyTip { get; set; } = null!;
    public InputFieldExtend input { get; set; } = null!;
    public Button BtnSend { get; set; } = null!;
    public Button BtnHelp { get; set; } = null!;
    public Button BtnAskHelp { get; set; } = null!;
    public Text cdText { get; set; } = null!;
    public SceneObject _Mask { get; set; } = null!;
    public Button _btnJoinGidActive { get; set; } = null!;
    public Button _btnGidMatchRank { get; set; } = null!;
}
