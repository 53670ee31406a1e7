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
            star.ActiveSelf = index < order.starCount;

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
