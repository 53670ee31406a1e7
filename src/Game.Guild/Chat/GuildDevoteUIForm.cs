using Engine;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>What the members of a guild have gathered in its match, with the player's own row below.</summary>
public sealed class GuildDevoteUIForm : BaseDialog<GuildDevoteMediator>
{
    public Button _btnClose { get; set; } = null!;
    public SceneObject _listView { get; set; } = null!;
    public SceneObject _mySelf { get; set; } = null!;
    public SceneObject emptyTip { get; set; } = null!;
}

public sealed class GuildDevoteMediator : BaseDialogMediator<GuildDevoteUIForm>
{
    /// <summary>The list reaches down to here when there is no own row.</summary>
    private const float FullBottom = 162;

    private readonly GuildActivePlayerAdapter _activeAdapter = new();
    private List<GuildActiveRankPlyerData>? dataList;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        dataList = data as List<GuildActiveRankPlyerData>;
        view.AddClickEvent(view._btnClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        _activeAdapter.dataList = dataList ?? [];
        view.AddListAdapter(view._listView, _activeAdapter);
        view.emptyTip.ActiveSelf = dataList is not { Count: > 0 };
        InitMySelf();
    }

    private void SetViewPortSize(float bottom) => view._listView.Rect!.SetBottom(bottom);

    private void InitMySelf()
    {
        string own = ProxyCollection.userProxy.data!.userId;
        int rank = dataList?.FindIndex(member => member.uid == own) ?? -1;
        view._mySelf.ActiveSelf = rank >= 0;
        if (rank < 0)
        {
            SetViewPortSize(FullBottom);
            return;
        }
        GuildActivePlayerAdapter.Fill(new(view._mySelf), dataList![rank], rank);
    }
}

/// <summary>
/// Loads what the members of a guild have gathered. The body names guild and team, "5,1"; without one it is the player's own guild, and
/// nothing opens.
/// </summary>
public sealed class OpenGuildPlayerDevoteCmd : BaseCommand
{
    private GuildMatchProxy _matchProxy => Facade.InstanceProxy<GuildMatchProxy>();

    public override void Execute(INotification notification)
    {
        if (notification.Body is string guild)
        {
            string[] parts = guild.Split(',');
            _matchProxy.GetPlayerDevote(parts[0], parts.ElementAtOrDefault(1) ?? "", result =>
            {
                if (result > 0 && !UIManager.GetInstance().HasUI(Define.UIName.GuildDevoteUIForm))
                    SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildDevoteUIForm,
                        _matchProxy.GuildMatch_Data.rankPlayerResponse?.STE ?? []);
            });
            return;
        }
        string own = Facade.InstanceProxy<GuildProxy>().guildID;
        _matchProxy.GetPlayerDevote(own, $"{_matchProxy.GuildMatch_Data.upLoadResponse?.STE}", result =>
            SendNotification(result > 0 ? Define.Notify.Guild_ActiveFinish : GuildActiveMediator.LoadFailed));
    }
}
