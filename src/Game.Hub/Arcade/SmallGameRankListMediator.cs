using Engine;
using KVX;
using MiniGames;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The ranking of a small game.</summary>
public sealed class SmallGameRankListMediator : BaseDialogMediator<SmallGameRankList>
{
    public const string SetScrollView = "SmallGameRank_SetScrollView";

    private readonly SmallGameRankScrollAdapter mScrollAdapter = new();
    private string game = "";

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [SetScrollView] = told => Show(told.Body as List<SmallGameRankItem> ?? [], told.Type),
        [Define.Notify.Rank_CloseUI] = _ => Dismiss(),
        [RankListUIMediator.LoadFailed] = _ => ShowHint(ServerTexts.Failed),
    };

    public static string Score(string? game) => SmallGameRankListProxy.Score(game);

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddListAdapter(view.ScrollView, mScrollAdapter);
        view.AddClickEvent(view.ButtonClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        ShowHint(ServerTexts.Waiting);
    }

    /// <summary>Requests the ranking only now, because a quick answer would otherwise arrive before this mediator listens.</summary>
    public override void OnRegister(object data)
    {
        OnRegister();
        game = (string)data;
        Fetch();
    }

    /// <summary>Loads the list again at each new hour. At midnight the scores start over.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.HourBegan)
            Fetch();
    }

    private void Fetch() =>
        Facade.InstanceProxy<SmallGameRankListProxy>().GetSyncRankList(game, rows => SendNotification(SetScrollView, rows, game));

    private void ShowHint(string hint) => view.EmptyTip.Need<Text>("Text").Text = hint;

    private void Show(List<SmallGameRankItem> rows, string? game)
    {
        ShowHint("今天还没有人上榜，快来拿第一吧");
        view.title.Text = MiniGame.WithScene(game)?.RankTitle ?? "排行榜";
        view.EmptyTip.ActiveSelf = rows.Count == 0;
        mScrollAdapter.dataList = rows;
        mScrollAdapter.NotifyDataChanged();

        var own = SmallGameRankListProxy.OwnRow(Score(game));
        own.names = RankItem.Readable(own.names);
        view.mySelf.ActiveSelf = true;
        own = rows.Find(row => row.uid == own.uid) ?? own;
        RankRow.Fill(view.mySelf, own, own.score);
    }
}

public sealed class SmallGameRankScrollAdapter : Adapter<SmallGameRankItem>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var item = dataList![position];
        RankRow.Fill(itemView, item, item.score);
        RankRow.FillListed(itemView, item, position);
        return itemView;
    }
}
