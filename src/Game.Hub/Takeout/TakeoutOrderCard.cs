using Engine;

namespace Davo3VScene;

/// <summary>What the board's cards and the detail dialog both show of an order: its dish, its stars and its pay.</summary>
public class TakeoutOrderFace : Component
{
    public Image img { get; set; } = null!;

    public Text foodName { get; set; } = null!;

    public SceneObject stars { get; set; } = null!;

    public SceneObject pay { get; set; } = null!;

    public void ShowDish(TakeoutOrderViewData order, bool isEarned)
    {
        img.Picture = order.simpleImg;
        foodName.Text = order.foodName;
        foreach (var (index, star) in stars.Children.Index())
        {
            star.ActiveSelf = index < order.starCount;
        }
        pay.Need<Text>("lbl1").Text = isEarned ? "获得报酬" : "满分报酬";
        pay.Need("iconCoin").ActiveSelf = order.rewardType == 0;
        pay.Need("iconHeart").ActiveSelf = order.rewardType != 0;
        pay.Need<Text>("money1").Text = isEarned ? order.realMoney1 : order.money1;
        pay.Need<Text>("money2").Text = isEarned ? order.realMoney2 : order.money2;
        pay.Need<Text>("money3").Text = isEarned ? order.realMoney3 : "1~2";
        pay.Need("money3").ActiveSelf = pay.Need("iconActivity").ActiveSelf = order.isActivity == 1;
    }

    protected override void Created() => this.FindWidgets();
}

/// <summary>An order on the takeout board.</summary>
public sealed class TakeoutOrderCard : TakeoutOrderFace
{
    private static readonly string[] grades = ["普通订单", "高级订单", "私人订制"];

    private TakeoutOrderViewData? shown;

    public Text orderId { get; set; } = null!;

    public Text title { get; set; } = null!;

    public Text content { get; set; } = null!;

    public Button btn_begin { get; set; } = null!;

    public Button btn_auto { get; set; } = null!;

    public SceneObject timePanel { get; set; } = null!;

    public Text timeText { get; set; } = null!;

    public Button btn_finish { get; set; } = null!;

    public SceneObject finished { get; set; } = null!;

    public Button btn_detail { get; set; } = null!;

    public SceneObject btn_expired { get; set; } = null!;

    public void Show(TakeoutOrderViewData order)
    {
        ShowDish(order, isEarned: order.status > TakeoutStatus.Delivered);
        orderId.Text = "No." + order.orderId;
        title.Text = order.buyer + "的";
        content.Text = grades.ElementAtOrDefault(order.starCount - 1) ?? "";
        btn_begin.Object.ActiveSelf = btn_auto.Object.ActiveSelf = order.status == TakeoutStatus.Open;
        timePanel.ActiveSelf = order.status == TakeoutStatus.OnItsWay;
        btn_finish.Object.ActiveSelf = order.status == TakeoutStatus.Delivered;
        finished.ActiveSelf = order.status == TakeoutStatus.Finished;
        btn_expired.ActiveSelf = order.status == TakeoutStatus.Expired;
        // All orders expire at the end of a period, also those that were paid before.
        btn_expired.Need<Text>("Text").Text = order.realMoney1 == "0" ? "已过期" : "已完成";
        if (shown != null && (shown.orderId, shown.status) != (order.orderId, order.status))
        {
            World.Templates.Make("Effects/StarBurst", Object).Position = img.Object.Position;
        }
        shown = order;
    }
}
