using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>The activity in which the whole town collects hearts. The player draws for free, for an advert or for diamonds.</summary>
public sealed class LoveActivityUIFormMediator()
    : TownActivityMediator<LoveActivityUIForm, LoveActivityUIFormMediator>(Define.UI.LoveActivityRankDialog)
{
    private const int Free = 1, Advert = 2, Paid = 3;

    private static LoveActivityGiftData PaidGift => LoveActivityRule.GetGiftData($"{Paid}")!;

    private static long HoursBetweenFree => LoveActivityRule.GetGiftData($"{Free}")!.time / KVX.Rule.Time.TIME_ONE_HOUR;

    public override void OnRegister()
    {
        base.OnRegister();
        Offer(Free, () => Draw(Free));
        Offer(Advert, () => AdTipInput.Offer(AdPlace.LoveActivity, () => Draw(Advert)));

        var paid = TurningPrice.Of(CardOf(Paid).Need<Button>("give"));
        paid.Show(MoneyType.Diamond);
        Offer(Paid, () => paid.Pay(PaidGift.quantity, () => Draw(Paid)));

        ShowPrizes(RankPrize.Love);
        FetchTotal();
    }

    public override void Dismiss()
    {
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Activity);
        base.Dismiss();
    }

    protected override void Refresh()
    {
        var love = LoveActivityRule.MakeInitData();
        ShowPhase(love.activityType, love.time);
        view.own.Text = $"{love.heart}";
        view.total.Text = $"{Math.Max(love.totalHeart, love.heart)}";
        ShowDraw(love, Free, love.freeTime, "免费", $"每{HoursBetweenFree}小时一次");
        ShowDraw(love, Advert, love.adTime, "看广告", $"今日剩余{love.adCount}次");
        ShowDraw(love, Paid, love.payTime, $"{PaidGift.quantity}喵星石", "不限次数");
    }

    private static bool CanDraw(LoveActivityViewData love, int type) => love.activityType == ActivityType.Active && type switch
    {
        Free => love.freeTime == 0,
        Advert => love.adCount > 0 && love.adTime == 0,
        _ => love.payTime == 0,
    };

    private SceneObject CardOf(int type) => view.draws.Children[type - 1];

    private void FetchTotal() => ResqusetTool.Instance.RequestLoveActiviey(() =>
    {
        if (view.Alive() != null)
            Refresh();
    });

    private void Offer(int type, Action draw)
    {
        var card = CardOf(type);
        card.Need<Text>("hearts/Text").Text = $"+{LoveActivityRule.GetGiftData($"{type}")?.rewardHeart}";
        ShowGoods(card.Need("goods"), LoveActivityRule.GetReward($"{type}").list
            .ConvertAll(goods => new BigRewardOutput { type = goods.type, id = goods.id, num = goods.count }));
        view.AddClickEvent(card.Need<Button>("give"), () =>
        {
            if (CanDraw(LoveActivityRule.MakeInitData(), type))
                draw();
        });
    }

    private void ShowDraw(LoveActivityViewData love, int type, long readyAt, string price, string note)
    {
        var card = CardOf(type);
        card.Need<Button>("give").Interactive = CanDraw(love, type);
        card.Need<Text>("give/label").Text = price;
        card.Need<Text>("note").Text = readyAt > 0 ? TimeTexts.Clock(readyAt - Time.current) + "后再来" : note;
    }

    private void Draw(int type)
    {
        if (type == Paid && !ProxyCollection.bagProxy.Spend(MoneyConsumeType.LoveActivity, MoneyType.Diamond, PaidGift.quantity))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, PaidGift.quantity);
            return;
        }

        LoveActivityRule.GetReward(type);
        var thanks = LoveActivityRule.GetReward($"{type}");
        thanks.CloseCallBack = FetchTotal;
        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), thanks);
        if (view.Alive() != null)
            Refresh();
    }
}
