using QVFW;

namespace Dialog3D;

/// <summary>Fetches the list of the tab that is the body.</summary>
public sealed class ToggleRankCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body is RankTab tab && Enum.IsDefined(tab))
            SwitchTab(tab);
    }

    public void SwitchTab(RankTab tab)
    {
        if (tab == RankTab.Rank)
            ContestStanding.Current.GetSyncRank(Show);
        else
            Facade.InstanceProxy<RankListProxy>().GetSyncRankList(tab, Show);

        void Show(List<RankItem> rows) => SendNotification(Define.Notify.Rank_SetScrollView, rows, $"{tab}");
    }
}
