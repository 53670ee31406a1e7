using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The rankings of the town, with a tab for each.</summary>
public sealed class RankListUIMediator : BaseDialogMediator<RankListUI>
{
    public const string LoadFailed = "Rank_LoadFailed";

    private readonly RankScrollAdapter mScrollAdapter = new();
    private RankToggleAdapter? tabs;

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Command.CommonRankList] = typeof(ToggleRankCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Rank_SetScrollView] = told => SetScrollView(told.Body as List<RankItem> ?? [], Enum.Parse<RankTab>(told.Type!)),
        [Define.Notify.Rank_CloseUI] = _ => Dismiss(),
        [LoadFailed] = _ => ShowFailure(),
    };

    public static string Score(RankTab tab) => tab == RankTab.Rank ? "" : RankListProxy.ScoreEx(tab);

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddListAdapter(view.ScrollView, mScrollAdapter);
        view.AddClickEvent(view.ButtonClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        KVX.Rule.Help.Add(view.ButtonHelp, HelpPlace.Ranking);
        ShowHint(ServerTexts.Waiting);
        tabs = new RankToggleAdapter(view.Toggle, RankListProxy.CurTab);
        tabs.UpdateData();
    }

    private void ShowHint(string hint) => view.EmptyTip.Need<Text>("Text").Text = hint;

    /// <summary>Shows that the list couldn't be loaded, and removes the rows of the tab before.</summary>
    private void ShowFailure()
    {
        mScrollAdapter.dataList = [];
        mScrollAdapter.NotifyDataChanged();
        view.EmptyTip.ActiveSelf = true;
        view.mySelf.ActiveSelf = false;
        ShowHint(ServerTexts.Failed);
    }

    /// <summary>Shows the rows of a tab, unless the player has left that tab meanwhile.</summary>
    private void SetScrollView(List<RankItem> rows, RankTab tab)
    {
        if (tab != tabs?.selectedType)
            return;

        ShowHint("还没有人上榜");
        view.EmptyTip.ActiveSelf = rows.Count == 0;
        mScrollAdapter.dataList = rows;
        mScrollAdapter.curTab = tab;
        mScrollAdapter.NotifyDataChanged();
        view.ScrollView.Get<ListView>()!.ScrollToStart();
        InitMySelf(rows, tab);
    }

    private void InitMySelf(List<RankItem> rows, RankTab tab)
    {
        var unlisted = RankItem.Own<RankItem>(Score(tab));
        var (grade, place) = ContestStanding.Current.GetGrade();
        unlisted.names = RankItem.Readable(unlisted.names);
        unlisted.duanwei = $"{grade}";
        unlisted.duanweiRank = $"{place}";
        var own = rows.Find(row => row.uid == unlisted.uid) ?? unlisted;
        view.mySelf.ActiveSelf = true;
        RankScrollAdapter.SetViewData(view.mySelf, own, tab, Cell.Number(own.duanweiRank) >= ContestStanding.Unranked ? "1000+" : null);
    }
}
