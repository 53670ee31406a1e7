using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <param name="scoreIcon">The child of a row's "scoreIcon" that shows what is gathered.</param>
public abstract class ActivityRankMediator<TView, TSelf>(string scoreIcon) : BaseDialogMediator<TView>
    where TView : ActivityRankDialog<TSelf> where TSelf : class, IMediator, new()
{
    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.ButtonClose, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.EmptyTip.Need<Text>("Text").Text = ServerTexts.Waiting;
        Fetch();
    }

    protected abstract void Fetch();

    /// <param name="rows">The ranking, followed by the player's own row; null when the request failed.</param>
    protected void Show(List<RankResData>? rows, NetErrorCode error)
    {
        if (view.Alive() == null)
            return;

        view.EmptyTip.Need<Text>("Text").Text = rows == null ? ServerTexts.Failed : "还没有人上榜，快来拿第一吧";
        if (rows == null)
            ResqusetTool.ShowLoadFailure(error, Dismiss);
        if (rows is not [.. var others, var me])
            return;

        var ranking = others.ConvertAll(row => row.ToItem<RankItem>());
        RankItem.Number(ranking);
        view.EmptyTip.ActiveSelf = ranking.Count == 0;
        view.ScrollView.Show(ranking.Count, row =>
        {
            Fill(row.Object, ranking[row.Index]);
            RankRow.FillListed(row.Object, ranking[row.Index], row.Index);
        });

        var unlisted = RankItem.Own<RankItem>(me.valuestr ?? "");
        unlisted.names = RankItem.Readable(unlisted.names);
        view.mySelf.ActiveSelf = true;
        Fill(view.mySelf, ranking.Find(row => row.uid == unlisted.uid) ?? unlisted);
    }

    private void Fill(SceneObject row, RankItem item)
    {
        RankRow.Fill(row, item, RankScrollAdapter.ScoreText(item.score, RankTab.Shop));
        row.Need("scoreIcon").Need(scoreIcon).ActiveSelf = true;
    }
}
