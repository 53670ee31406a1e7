using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>A slider for each cat food. Together they never choose more than the basin has room for.</summary>
public sealed class CatFeedScrollAdapter : KVX.Adapter<CatFoodOutput>
{
    /// <summary>A basin counts as full when less than this part of it is free.</summary>
    private const float FreeWhenFull = 0.2f;

    private int capacity;
    private int room;
    private FoodOperate mOperate;

    private enum FoodOperate { Init, Quick, Add, Minus, Slide }

    /// <summary>Whether the last choice left no room for another item, or was to fill the basin up.</summary>
    public bool isFull { get; private set; }

    /// <summary>The chosen units by the food's id.</summary>
    public Dictionary<string, int> incrementDic =>
        (dataList ?? []).ToDictionary(food => food.id, food => food.slideValue * food.foodCapacity);

    /// <summary>Whether the player has got food since the list was made.</summary>
    public bool HasMoreInBag => ProxyCollection.bagProxy.GetCount(GoodsBigType.CatFood) > (dataList ?? []).Sum(food => (long)food.num);

    private int Chosen => dataList!.Sum(food => food.slideValue * food.foodCapacity);

    /// <summary>Replaces the list and all that was chosen.</summary>
    public void Show(CatFeedUIOutput listed, CatBasinOutput basin)
    {
        dataList = listed.catFoodList;
        if (listed.isQuickFeed && isFull && mOperate is FoodOperate.Quick or FoodOperate.Slide or FoodOperate.Add)
            ShowFullTip();

        mOperate = listed.isQuickFeed ? FoodOperate.Quick : FoodOperate.Init;
        isFull = listed.isQuickFeed && dataList.Count > 0;
        NotifyDataChanged();
        FitInto(basin);
    }

    /// <summary>Goes by what the basin holds now, as the cats go on eating while the player chooses.</summary>
    public void FitInto(CatBasinOutput basin)
    {
        capacity = basin.basinCapacity;
        room = capacity - basin.basinFoodNum;
        SendNotification(Define.Notify.CatFeed_ScrollCapacityUpdate, Chosen);
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var food = dataList![position];
        itemView.Need<Text>("title").Text = food.title;
        itemView.Need<Text>("title/increse/num").Text = $"+{food.foodCapacity}";
        itemView.Need<Image>("Head/icon").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.CatFood, food.id);
        ShowChoice(food, itemView);
        Bind("minusButton", -1, FoodOperate.Minus);
        Bind("addButton", 1, FoodOperate.Add);
        return itemView;

        // These buttons have no pause between two clicks, because players tap them in quick succession.
        void Bind(string name, int step, FoodOperate operate)
        {
            var clicked = itemView.Need<Button>("CountPanel/" + name).Clicked;
            clicked.Clear();
            clicked.Add(() =>
            {
                AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
                Choose(food, itemView, Math.Clamp(food.slideValue + step, 0, food.num), operate);
            });
        }
    }

    private void Choose(CatFoodOutput food, SceneObject row, int items, FoodOperate operate)
    {
        int limit = food.slideValue + (Math.Max(0, room - Chosen) / food.foodCapacity);
        mOperate = operate;
        isFull = limit <= items;
        food.slideValue = Math.Min(items, limit);
        if (items > limit && operate == FoodOperate.Add)
            ShowFullTip();

        ShowChoice(food, row);
        SendNotification(Define.Notify.CatFeed_ScrollCapacityUpdate, Chosen);
    }

    private void ShowChoice(CatFoodOutput food, SceneObject row)
    {
        var slider = row.Need<Slider>("CountPanel/Slider");
        slider.Changed.Clear();
        slider.Max = food.num;
        slider.Value = food.slideValue;
        slider.Changed.Add(items => Choose(food, row, (int)items, FoodOperate.Slide));
        slider.Object.Need<Text>("Handle/Text").Text = $"{food.slideValue}";
        row.Need<Text>("num").Text = $"×{food.num - food.slideValue}";
    }

    private void ShowFullTip() => ToastAnimTool2.ShowTip(context!.Object, WhyNoMore());

    /// <summary>The food may run out, or come in portions too large for a small basin, long before that is full.</summary>
    private string WhyNoMore() =>
        room - Chosen < FreeWhenFull * capacity ? "猫粮是满的，不需要补充"
        : dataList!.TrueForAll(food => food.slideValue == food.num) ? "带来的猫粮都用上啦"
        : "剩下的地方装不下一整份，等猫咪们再吃一会儿吧";
}
