using Dialog3D;
using Engine;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>What the activities of the whole town have in common: phase, prizes and ranking, brought up to date each second.</summary>
public abstract class TownActivityMediator<TView, TSelf>(string rankDialog) : BaseDialogMediator<TView>
    where TView : TownActivityDialog<TSelf> where TSelf : class, IMediator, new()
{
    private readonly TimerTool timer = new();

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.rankButton, () => SendInstanceCommand<ShowDialogCommand>(rankDialog), SoundAudio3DEnum.Dialog_Open);
        Refresh();
        timer.OnTick(_ => Refresh());
        timer.StartTimer(0, thisUpdate: false);
    }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    /// <summary>Called each second.</summary>
    protected abstract void Refresh();

    protected static void ShowGoods(SceneObject slots, IReadOnlyList<BigRewardOutput> goods)
    {
        foreach (var (index, slot) in slots.Children.Index())
        {
            slot.ActiveSelf = index < goods.Count;
            if (index < goods.Count)
                slot.ShowGoods(goods[index].type, goods[index].id, goods[index].num);
        }
    }

    protected void ShowPrizes(string activity, BigRewardOutput? topPrize = null)
    {
        foreach (var (row, prize) in view.prizes.Children.Zip(RankPrize.Of(activity)))
        {
            row.Need<Text>("places").Text = $"第{prize.firstPlace}-{prize.lastPlace}名";
            List<BigRewardOutput> goods = [.. ThisFunction.SplitVerticalLine(prize.rewards).Select(BigRewardOutput.Parse)];
            if (prize.winsTopPrize && topPrize != null)
                goods.Insert(0, topPrize);

            ShowGoods(row.Need("goods"), goods);
        }
    }

    /// <param name="until">The end of the phase.</param>
    protected void ShowPhase(ActivityType phase, long until)
    {
        long seconds = Math.Max(0, until - Time.current);
        string left = seconds >= TimeSpan.SecondsPerDay ? TimeTexts.Days(seconds) : TimeTexts.Clock(seconds);
        view.countdown.Text = !SysConfig.NetOn ? "网络未开启，成绩暂时无法上榜" : phase switch
        {
            ActivityType.Waiting => $"{left}后开始",
            ActivityType.Active => $"距离结算还有 {left}",
            // The entrance counts down to the same moment.
            ActivityType.Settlement when seconds > 0 => $"已结算，奖励请到邮件领取，{left}后收场",
            ActivityType.Settlement => "已结算，上榜奖励请到邮件领取",
            _ => "活动暂未开放",
        };
    }
}
