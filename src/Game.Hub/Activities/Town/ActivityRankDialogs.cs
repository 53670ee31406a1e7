using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The ranking of one of the town's activities.</summary>
public abstract class ActivityRankDialog<T> : BaseDialog<T> where T : class, IMediator, new()
{
    public Button ButtonClose { get; set; } = null!;

    public ListView ScrollView { get; set; } = null!;

    public SceneObject mySelf { get; set; } = null!;

    public SceneObject EmptyTip { get; set; } = null!;
}

public sealed class LoveActivityRankUIForm : ActivityRankDialog<LoveActivityRankUIFormMediator>;

public sealed class LoveActivityRankUIFormMediator()
    : ActivityRankMediator<LoveActivityRankUIForm, LoveActivityRankUIFormMediator>(RankPrize.Love)
{
    protected override void Fetch() => ResqusetTool.Instance.LoveActivityRankingList((_, rows, error) => Show(rows?.ConvertAll(row =>
        new RankResData { id = row.uid, names = row.names, headid = row.headid, valuestr = row.loves, bfen4 = row.vip }), error));
}

public sealed class NetActivityRankUIForm : ActivityRankDialog<NetActivityRankUIFormMediator>;

public sealed class NetActivityRankUIFormMediator()
    : ActivityRankMediator<NetActivityRankUIForm, NetActivityRankUIFormMediator>(RankPrize.Clover)
{
    protected override void Fetch() => ResqusetTool.Instance.NetActivityRankingList((_, rows, error) => Show(rows?.ConvertAll(row =>
        new RankResData { id = row.uid, names = row.names, headid = row.headid, valuestr = row.counts, bfen4 = row.vip }), error));
}
