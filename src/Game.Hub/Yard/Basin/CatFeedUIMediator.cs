using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Fills the yard's basin with food, which draws cats.</summary>
public sealed class CatFeedUIMediator : BaseDialogMediator<CatFeedUI>
{
    private const string EmptyBowls = "Yard/EmptyBowl/";
    private const int FoodShelf = 2;
    private const float ShortestBar = 30;

    private readonly TimerTool clock = new();
    private readonly CatFeedScrollAdapter foods = new();
    private CatBasinOutput basin = new();

    public enum MsgKey { Guide_CatFood_FeedOver }

    public override Dictionary<string, Type> ListCommand() =>
        new() { [Define.Command.CatFeed_OutputCatFood] = typeof(OuputCatFoodCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatFeed_Basin] = _ => ShowBasin(0),
        [Define.Notify.CatFeed_ScrollView] = told => ShowFoods((CatFeedUIOutput)told.Body!),
        [Define.Notify.CatFeed_ScrollCapacityUpdate] = told => ShowBasin((int)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.quickButton, () => SendCommand(Define.Command.CatFeed_OutputCatFood, true));
        view.AddClickEvent(view.okButton, EndFeeding, "");
        foreach (var toShop in (Button[])[view.goButton, view.moreButton])
            view.AddClickEvent(toShop, () => SendInstanceCommand<ShowDialogCommand>(Define.UI.GoodsShopDialog, FoodShelf));

        foods.context = view;
        view.AddListAdapter(view.FoodScrollView.Object, foods);
        SendDisposableCommand<CatFeedInitCommand>();
        clock.OnTick(_ => OnSecond());
        clock.StartTimer(0, thisUpdate: true);
    }

    public override void OnRemove()
    {
        clock.StopTimer();
        base.OnRemove();
    }

    public override void OnMessage(int what, object? obj)
    {
        if (what == (int)MsgKey.Guide_CatFood_FeedOver)
            EndFeeding();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        bool isForCats = what == DialogBroadcast.GoodsBought
            && obj is BuyGoodsInput { goodsType: GoodsBigType.CatFood or GoodsBigType.CatBasin };

        // Food also comes in boxes and paid gifts. If there is none, the player's choice stays.
        if (isForCats || (DialogBroadcast.MayBringGoods(what) && foods.HasMoreInBag))
            SendDisposableCommand<CatFeedInitCommand>();
    }

    private void OnSecond()
    {
        var now = CatBasinOutput.OfUsedBasin();
        var left = TimeSpan.FromSeconds(now.timeLength);
        view.remainTime.Text = $@"{left:dd\天hh\:mm\:ss}";
        if (now.basinFoodNum != basin.basinFoodNum)
            foods.FitInto(now);
    }

    private void ShowFoods(CatFeedUIOutput listed)
    {
        bool hasFood = listed.catFoodList.Count > 0;
        view.Empty.ActiveSelf = view.goButton.Object.ActiveSelf = !hasFood;
        view.quickButton.Object.ActiveSelf = view.okButton.Object.ActiveSelf = view.moreButton.Object.ActiveSelf = hasFood;
        foods.Show(listed, CatBasinOutput.OfUsedBasin());
    }

    /// <param name="added">The food units that are chosen.</param>
    private void ShowBasin(int added)
    {
        basin = CatBasinOutput.OfUsedBasin();
        if (basin.basinFoodNum + added > 0)
            view.basinIcon.Picture = Rule.LoadGoodsSpriteById(GoodsBigType.CatBasin, basin.id);
        else
            view.basinIcon.Source = EmptyBowls + basin.id;

        view.extraTime.Text = "+" + TimeHelper.GetSecondString(added * KVX.Rule.Yard.catConsumeUnit);
        view.Bar.Need<Text>("num").Text = $"{basin.basinFoodNum + added}/{basin.basinCapacity}";
        view.Bar.Need<Text>("increment").Text = $"+{added}";

        view.okButton.Object.GetBelow<Text>()!.Text = added > 0 ? "倒进盆里" : "好了";
        ShowBar("bar_yellow", basin.basinFoodNum);
        ShowBar("bar_red", basin.basinFoodNum + added);
    }

    private void ShowBar(string name, int units)
    {
        var bar = view.Bar.Need(name);
        float full = view.Bar.Rect!.Width;
        bar.ActiveSelf = units > 0;
        bar.Rect!.SetWidth(Math.Clamp(full * units / Math.Max(1, basin.basinCapacity), ShortestBar, full));
    }

    private void EndFeeding()
    {
        SendDisposableCommand<CatFeedEndCommand>(foods.incrementDic);
        if (foods.isFull)
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Full_CatFood, 1);

        DismissUnasked();
    }
}
