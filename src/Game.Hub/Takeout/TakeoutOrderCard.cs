using Engine;

namespace Davo3VScene;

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
        btn_expired.Need<Text>("Text").Text = order.isMissed ? "已过期" : "已完成";

        if (shown != null && (shown.orderId, shown.status) != (order.orderId, order.status))
            World.Templates.Make("Effects/StarBurst", Object).Position = img.Object.Position;

        shown = order;
    }
}
