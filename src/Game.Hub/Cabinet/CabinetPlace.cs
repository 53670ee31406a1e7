using Engine;
using KVX.Rule;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>One shelf of the display cabinet: locked, empty, with a dish on show, or with one whose time is over.</summary>
public sealed class CabinetPlace : Component
{
    private static readonly SKColor stale = 0xb0c8bcb0;

    private string shownId = "";

    public SceneObject ProgressLock { get; set; } = null!;

    public Text lockLevel { get; set; } = null!;

    public SceneObject FoodPanel { get; set; } = null!;

    public Image foodImg { get; set; } = null!;

    public SceneObject sparkles { get; set; } = null!;

    /// <summary>Invites the player to fill the place.</summary>
    public SceneObject vacant { get; set; } = null!;

    public SceneObject facts { get; set; } = null!;

    public Text progressTxt { get; set; } = null!;

    public Image barImg { get; set; } = null!;

    public Text coinTxt { get; set; } = null!;

    public Button makeButton { get; set; } = null!;

    public Button changeButton { get; set; } = null!;

    public SceneObject displayButton { get; set; } = null!;

    public Text time { get; set; } = null!;

    public void Show(DisplayCabinetFoodViewData dish)
    {
        bool isFresh = dish.status == DisplayCabinet.OnShow, isOver = dish.status == DisplayCabinet.Over;
        ProgressLock.ActiveSelf = !dish.isUnlock;
        FoodPanel.ActiveSelf = dish.isUnlock;
        lockLevel.Text = $"店铺{dish.lockLevel}级解锁";
        makeButton.Object.ActiveSelf = vacant.ActiveSelf = !isFresh && !isOver;
        foodImg.Object.ActiveSelf = facts.ActiveSelf = isFresh || isOver;
        displayButton.ActiveSelf = barImg.Object.ActiveSelf = sparkles.ActiveSelf = isFresh;
        changeButton.Object.ActiveSelf = isOver;
        facts.Need<Text>("name").Text = dish.name;
        coinTxt.Text = $"金币加成{(isFresh ? dish.coin : "0")}%";
        foodImg.Tint = isFresh ? SKColors.White : stale;
        ShowTime(dish);

        if (foodImg.Object.Active && dish.id != shownId)
        {
            shownId = dish.id;
            foodImg.ShowPhoto(DisplayCabinet.PhotoOf(dish.id), CabinetDishes.PictureOf(dish.id));
        }
    }

    public void ShowTime(DisplayCabinetFoodViewData dish)
    {
        int freshness = dish.totaltime > 0 ? dish.time * 100 / dish.totaltime : 0;
        time.Text = TimeHelper.GetSecondString(dish.time);
        progressTxt.Text = $"{freshness}%";
        barImg.FillAmount = freshness / 100f;
    }

    protected override void Created() => this.FindWidgets();
}
