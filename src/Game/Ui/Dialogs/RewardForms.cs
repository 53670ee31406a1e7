using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>The widgets that all forms with rewards share.</summary>
public interface IRewardBox
{
    GridView grid { get; }

    void Fit(int rows);
}

/// <summary>A list of goods that the player got. It calls back when it closes.</summary>
public abstract class RewardForm<T> : BaseDialog<T>, IRewardBox where T : class, IMediator, new()
{
    private const int MostRows = 3;
    private const float RowHeight = 280;

    private int rowsShown = 1;

    public GridView grid { get; set; } = null!;

    /// <summary>What lies behind the rewards. In the template it has room for one row.</summary>
    public SceneObject ground { get; set; } = null!;

    /// <summary>What keeps its distance below the box.</summary>
    public SceneObject? below { get; set; }

    /// <summary>Called once when the form ends.</summary>
    [NotASetting]
    public Action? CloseAction { get; set; }

    /// <summary>Makes the box as high as its rewards, which can be scrolled from a number on.</summary>
    public void Fit(int rows)
    {
        float longer = (Math.Clamp(rows, 1, MostRows) - rowsShown) * RowHeight;
        rowsShown = Math.Clamp(rows, 1, MostRows);
        foreach (var part in (SceneObject[])[ground, grid.Object])
        {
            part.Rect!.SetHeight(part.Rect.Height + longer);
        }
        below?.Rect!.Offset -= new Vector2(0, longer / 2);
    }

    protected override void OnDialogDestroy()
    {
        var ended = CloseAction;
        CloseAction = null;
        ended?.Invoke();
    }
}

/// <summary>The reward box of most features. It stays until the player closes it.</summary>
public sealed class GetRewardUIForm : RewardForm<GetRewardUIFormMediator>
{
    private const float FirstSeenAfter = 0.1f;

    public Button closeButton { get; private set; } = null!;

    public SceneObject heading => Object.Need("UI/band/heading");

    /// <summary>A new cat as wide as the box, above all other rewards.</summary>
    public SceneObject newcomer { get; set; } = null!;

    /// <summary>Makes room for the newcomer.</summary>
    /// <param name="isAlone">No other rewards lie below, so it takes their row as well.</param>
    public void Welcome(RewardViewInfo cat, bool isAlone)
    {
        newcomer.ActiveSelf = true;
        grid.Object.ActiveSelf = !isAlone;
        float longer = newcomer.Rect!.Height - (isAlone ? grid.Object.Rect!.Height : 0);
        ground.Rect!.SetHeight(ground.Rect.Height + longer);
        grid.Object.Rect!.Offset -= new Vector2(0, longer / 2);
        below!.Rect!.Offset -= new Vector2(0, longer / 2);
        var about = Rule.GetGoodsDetailInfo((int)GoodsBigType.Cat, cat.id);
        newcomer.Need<Text>("name").Text = about.name;
        newcomer.Need<Text>("words").Text = about.description;
        newcomer.Need<Image>("quality").Picture = Rule.LoadQualitySprite($"{about.quality}");
        Run(Greet(newcomer.Need<Image>("cat"), cat.id));
    }

    protected override void OnDialogStart()
    {
        closeButton = Object.Need<Button>("UI/closeButton");
        // Many a box is opened in a row, so it brings a lighter shade of its own.
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
    }

    /// <summary>The cat hops in, says hello and goes on waving.</summary>
    private static IEnumerator Greet(Image figure, string id)
    {
        const float HopsIn = 0.5f, Waves = 0.7f;
        string[] poses = ["Cat/Waving/" + id, "Cat/Cheering/" + id];
        figure.Source = poses[0];
        figure.Object.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(FirstSeenAfter);
        figure.Object.ScaleTo(1, HopsIn).Ease(Ease.OutBack);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Cat_Calls1);
        for (int pose = 0; ; pose++)
        {
            figure.Source = poses[pose % poses.Length];
            yield return Wait.Seconds(Waves);
        }
    }
}

/// <summary>A small reward box that any tap closes.</summary>
public sealed class GetRewardSmallUIForm : RewardForm<GetRewardSmallUIFormMediator>
{
    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}

/// <summary>A reward banner that takes no touches and closes by itself.</summary>
public sealed class ShowRewardUIForm : RewardForm<ShowRewardUIFormMediator>
{
    private const float ShownFor = 1.5f;

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = false;
        CurrentUIType.AutoDestroySecondTime = ShownFor;
    }
}

public abstract class RewardMediator<TView> : BaseDialogMediator<TView> where TView : BaseDialog0, IRewardBox
{
    private const int MostColumns = 4;
    private const float FirstAfter = 0.1f;
    private const float NextAfter = 0.08f;
    private const float AllWithin = 0.4f;

    private RewardScrollAdapter? adapter;
    private Routine? popping;
    private RewardViewData? shown;

    private GridView Grid => view.grid;

    private const float SeenAfter = 0.5f;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        Settling.For(view.Object, SeenAfter);
        var rewards = (RewardViewData)data;
        shown = rewards;
        SetRewardsData(Unpack(rewards.list));
        SetRewardsDialogTitle(rewards.title);
    }

    /// <summary>Calls back once to whoever opened the form.</summary>
    public override void Dismiss()
    {
        var ended = shown;
        shown = null;
        ended?.CloseCallBack?.Invoke();
    }

    public virtual void SetRewardsDialogTitle(string title) => view.Object.Need<Text>("UI/bg/Image/title").Text = title;

    public virtual void SetRewardsData(List<RewardViewInfo> list)
    {
        view.Fit((list.Count + MostColumns - 1) / MostColumns);
        Spread(list.Count);
        if (adapter == null)
        {
            adapter = new RewardScrollAdapter(view, []);
            view.AddGridAdapter(Grid.Object, adapter);
        }
        adapter.dataList = [];
        popping?.Stop();
        popping = view.Run(PopUp(list));
    }

    /// <summary>
    /// Shows what lay in gift boxes, as the player won't find the boxes in the bag. The same goods may also have come beside them, and are
    /// added up.
    /// </summary>
    private static List<RewardViewInfo> Unpack(List<RewardViewInfo> rewards) =>
        !rewards.Exists(reward => reward.type == GoodsBigType.GiftBox) ? rewards
            : [.. rewards
                .SelectMany(reward =>
                    KVX.Rule.Gift.FoundInBag(new BigRewardOutput { type = reward.type, id = reward.id, num = reward.count }))
                .GroupBy(goods => (goods.type, goods.id))
                .Select(same => new RewardViewInfo { type = same.Key.type, id = same.Key.id, count = same.Sum(goods => goods.num) })];

    /// <summary>Lets one reward after another pop up, which also spares the first picture from waiting for all icons.</summary>
    private IEnumerator PopUp(List<RewardViewInfo> list)
    {
        yield return Wait.Seconds(FirstAfter);
        foreach (var (index, reward) in list.Index())
        {
            adapter!.dataList!.Add(reward);
            adapter.NotifyDataChanged();
            if (Grid.RowAt(index)?.Object is { } row)
            {
                row.LocalScale = Vector3.Zero;
                row.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
                yield return Wait.Seconds(MathF.Min(NextAfter, AllWithin / list.Count));
            }
        }
    }

    /// <summary>Lets coins fly from an object to a point of the screen.</summary>
    public void Powerfly(SceneObject begin, Vector3 end, int count) => RewardScrollAdapter.Powerfly(begin, end, count);

    /// <summary>Few rewards stand in the middle, with room between them.</summary>
    private void Spread(int count)
    {
        Grid.Columns = Math.Clamp(count, 1, MostColumns);
        Grid.Spacing = new Vector2(count switch { 2 => 100, 3 => 40, _ => 0 }, Grid.Spacing.Y);
    }
}

public sealed class GetRewardUIFormMediator : RewardMediator<GetRewardUIForm>
{
    private const float ButtonComesAfter = 0.5f;

    private bool hasMetCats;

    public override void OnRegister(object data)
    {
        hasMetCats = ((RewardViewData)data).HasMetCats;
        base.OnRegister(data);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.After(ButtonComesAfter, () => view.closeButton.Object.ActiveSelf = true);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Get_Reward);
    }

    public override void Dismiss()
    {
        SendInstanceCommand<CloseDialogCommand>(nameof(GetRewardUIForm));
        base.Dismiss();
    }

    /// <summary>Does nothing, as the box has no title of its own.</summary>
    public override void SetRewardsDialogTitle(string title) { }

    public override void SetRewardsData(List<RewardViewInfo> list)
    {
        // Several cats come with a card for each, before this box.
        var cats = list.FindAll(reward => reward.type == GoodsBigType.Cat);
        if (cats is [var cat] && !hasMetCats)
        {
            view.Welcome(cat, isAlone: list.Count == 1);
            base.SetRewardsData([.. list.Except(cats)]);
        }
        else
        {
            base.SetRewardsData(list);
        }
        long score = list.Sum(ScoreOf);
        if (score > 0)
        {
            new ScoreIncreaseTool(view!).Show(view!.heading, score);
        }
    }

    /// <summary>What new staff and cat toys add to the shop's score.</summary>
    private static long ScoreOf(RewardViewInfo reward) => reward.type switch
    {
        GoodsBigType.Waiter => ProxyCollection.waiterSourceProxy.GetData(reward.id)?.score ?? 0,
        GoodsBigType.CatToy => ProxyCollection.catToySourceProxy.GetData(reward.id)?.score ?? 0,
        _ => 0,
    };
}

public sealed class GetRewardSmallUIFormMediator : RewardMediator<GetRewardSmallUIForm>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.CloseAction = base.Dismiss;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Get_Reward);
    }

    // The back key is answered here alone: were the form manager to close the box first, the key would go on to the dialog below.
    public override void Dismiss() => view.CloseUIForm();
}

public sealed class ShowRewardUIFormMediator : RewardMediator<ShowRewardUIForm>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.CloseAction = Dismiss;
    }
}

public sealed class RewardScrollAdapter : KVX.Adapter<RewardViewInfo>
{
    private const float BadgeBorders = 30;

    public RewardScrollAdapter(UIContext form, List<RewardViewInfo> list)
    {
        context = form;
        dataList = list;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var reward = dataList![position];
        reward.name = reward.name.Length > 0 ? reward.name : Rule.GetGoodsDetailInfo((int)reward.type, reward.id).name;
        reward.imgSprite ??= Rule.LoadGoodsSpriteById(reward.type, reward.id);
        var item = itemView.GetOrAdd<ViewHolder>();
        item.ItemImg.Picture = reward.imgSprite;
        item.ItemImg.Tint = TintedAdorn.TintOf(reward.type, reward.id);
        item.ItemImg.Object.LocalScale = new Vector3(reward.scale, reward.scale, 1);
        item.ItemName.Text = reward.name;
        item.ItemCount.Text = MoneyCostOutput.ToText(reward.count);
        SetRedPoint(item.ItemCountBg, reward.count);
        // Thousands are written with up to three decimals.
        item.ItemCountBg.Rect!.SetWidth(MathF.Max(item.ItemCountBg.Rect.Width, item.ItemCount.PreferredWidth + BadgeBorders));
        return itemView;
    }

    public static void Powerfly(SceneObject begin, SceneObject end, int count) => Powerfly(begin, end.Position, count);

    internal static void Powerfly(SceneObject begin, Vector3 end, int count) =>
        flymoney.At(begin).PlayFly(new MoneyCostOutput(MoneyType.SilverDriedFish, count),
            end, startScale: 1, endScale: 1, randomSize: 1, coinCount: 10);

    /// <summary>Makes room for the digits of a count.</summary>
    public static void SetRedPoint(SceneObject badge, long count) => badge.Rect!.SetWidth(count switch
    {
        < 100 => 70,
        < 1_000 => 90,
        < 10_000 => 110,
        < 100_000 => 130,
        _ => 150,
    });

    /// <summary>The parts of a row, found once for all the rewards that it shows.</summary>
    public sealed class ViewHolder : Component
    {
        public Image ItemImg => field ??= Object.Need<Image>("img");

        public Text ItemName => field ??= Object.Need<Text>("name");

        public SceneObject ItemCountBg => field ??= Object.Need("redNum");

        public Text ItemCount => field ??= ItemCountBg.Need<Text>("Text");
    }
}
