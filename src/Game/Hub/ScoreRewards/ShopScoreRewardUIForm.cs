/*
 * Draws the score ladder and turns its buttons into requests. The mediator keeps the ladder last
 * shown in a field, and the rows are drawn from it. Ask sends a request to ShopScoreRewardCommand,
 * which publishes a new ladder; the notification brings that to ShowView, which stores it and
 * refreshes the rows. The button over the paid column takes a detour: it sends a message, which
 * the form passes on to BuyVipAction.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The ladder of the shop's score: on each step a reward for everybody, and one for those with the treasure card.</summary>
public sealed class ShopScoreRewardUIForm : BaseDialog<ShopScoreRewardUIFormMediator>
{
    public Button BackButton { get; set; } = null!;

    public Button helpButton { get; set; } = null!;

    public Button maxRewardButton { get; set; } = null!;

    public Text currentLevelText { get; set; } = null!;

    public SceneObject progress { get; set; } = null!;

    public Button buyVipButton { get; set; } = null!;

    public Button getAllButton { get; set; } = null!;

    /// <summary>Stands where the buttons would.</summary>
    public SceneObject hint { get; set; } = null!;

    public ListView mLoopListView { get; set; } = null!;

    public FirstItem paid { get; set; } = null!;

    /// <summary>
    /// Set by the mediator in OnRegister; while it is null, the message has no effect.
    /// </summary>
    [NotASetting]
    public Action? BuyVipAction { get; set; }

    protected override void OnDialogStart() => ReceiveMessage(Define.MessageType.MESSAGE_BuyVip, BuyVip);

    /// <summary>
    /// Takes away the same handler that OnDialogStart added, so the two must name the same message
    /// and method.
    /// </summary>
    protected override void OnDialogDestroy() => RemoveMessage(Define.MessageType.MESSAGE_BuyVip, BuyVip);

    private void BuyVip(KeyValuesUpdate message) => BuyVipAction?.Invoke();
}

/// <summary>The head of the ladder's paid column; its button asks the dialog to sell the treasure card.</summary>
public sealed class FirstItem : GridListViewChildItem
{
    /// <summary>
    /// The name of a child object. ShowView looks up the same name under the paid head to hide the
    /// button.
    /// </summary>
    private const string VipButton = nameof(VipButton);

    protected override void RegisterComponent() => RegisterGameObjectEvent(
        VipButton, PointerKinds.Click, _ => SendMessage(Define.MessageType.MESSAGE_BuyVip, "", null), SoundAudio3DEnum.Dialog_Open);

    protected override void UnRegisterComponent() => UnRegisterGameObjectEvent(VipButton);
}

public sealed class ShopScoreRewardUIFormMediator : BaseDialogMediator<ShopScoreRewardUIForm>
{
    private const string TopPicture = "Davo3V/Textures/shopScore/30";

    /// <summary>
    /// Starts without steps, where Top would point at place -1, so OnRegister publishes a real
    /// ladder before it builds the rows.
    /// </summary>
    private ShopScoreRewardData ladder = new();

    /// <summary>
    /// News about the card carries no ladder. It therefore goes through the command, which reads
    /// the archive again and answers with ShopScoreRewardShow.
    /// </summary>
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.ShopScoreRewardShow] = told => ShowView((ShopScoreRewardData)told.Body!),
        [Define.Notify.VipUpdate] = _ => Ask(Define.Notify.ShopScoreRewardVipUpdate),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.BackButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.helpButton, () => SendDisposableCommand<ShowHelpCommand>(HelpType.C), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.maxRewardButton, SelectTop, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.buyVipButton, OfferCard, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.getAllButton, () => Ask(Define.Notify.ShopScoreRewardGetAll), SoundAudio3DEnum.Dialog_Open);
        view.BuyVipAction = OfferCard;
        Facade.RegisterProxy<ShopScoreRewardDataProxy>(this);
        // Needs the proxy registered just before, and must come ahead of the list: the update
        // reaches ShowView, which sets the ladder whose totalLevel gives the number of rows.
        Facade.RetrieveProxy<ShopScoreRewardDataProxy>()!.UpdateShopScoreRewardData(ShopScoreRewardData.Read());
        view.mLoopListView.Show(ladder.totalLevel, row => SetItemData(row.Object, row.Index));
        // With levels counted from 1, level 10 stands at place 9, so going to 8 aims at the step
        // before the current one.
        view.mLoopListView.GoTo(ladder.shopScoreLevel - 2);
    }

    private void ShowView(ShopScoreRewardData shown)
    {
        ladder = shown;
        view.currentLevelText.Text = $"{ladder.shopScoreLevel}";
        view.progress.ShowProgress(ladder.currentScore, ladder.maxScore);
        view.getAllButton.Object.ActiveSelf = ladder.isShowAllGetButton;
        view.buyVipButton.Object.ActiveSelf = view.paid.Object.Need("VipButton").ActiveSelf = !ladder.isVip;
        view.hint.ActiveSelf = ladder.isVip && !ladder.isShowAllGetButton;
        view.mLoopListView.Refresh();
    }

    private void SetItemData(SceneObject row, int index)
    {
        // The row's index is a place in the list; the level to show and compare comes from the
        // step itself.
        int level = ladder.normalRewardList[index].index;
        row.Need<Text>("Level/Text").Text = $"{level}";
        row.Need("Reached").ActiveSelf = row.Need("Level/Reached").ActiveSelf = level <= ladder.shopScoreLevel;
        row.Need("Current").ActiveSelf = level == ladder.shopScoreLevel;
        SetSide(row.Need("NormalReward"), new RewardSelectItem(index, isVip: false));
        SetSide(row.Need("VipReward"), new RewardSelectItem(index, isVip: true));
    }

    private void SetSide(SceneObject side, RewardSelectItem item)
    {
        // Only the first of the step's goods is drawn. The top step can hold several, so it gets a
        // picture, a title and a count of 1 of its own.
        var (step, goods) = (ladder[item], ladder[item].goods[0]);
        var detail = Rule.GetGoodsDetailInfo((int)goods.type, goods.id);
        // Records compare by value, so an item made anew for the same place and side equals Top.
        // Only the paid side can be locked, and step.isVip may be true without the card if the
        // archive marks that level so.
        bool isTop = item == ladder.Top, isLocked = item.isVip && !step.isVip;
        side.Need("goods").ShowGoods(goods.type, goods.id, isTop ? 1 : goods.num);
        if (isTop) side.Need<Image>("goods/img").Picture = Rule.Load("", TopPicture);
        side.Need<Text>("name").Text = isTop ? "终极大奖" : detail.name;
        // The "or" belongs to the pattern: not the top, and either a cat or a food menu. Other
        // goods get 0, which also picks the plain slot as background below.
        int quality = !isTop && goods.type is GoodsBigType.Cat or GoodsBigType.FoodMenu ? detail.quality : 0;
        side.Need<Image>("quality").ShowQuality(quality);
        side.Need<Image>("goods").Picture = quality > 0 ? Rule.LoadQualityBGSprite($"{quality}") : Rule.Load("Ui/", "Slot");
        (side.Need("Get").ActiveSelf, side.Need("Lock").ActiveSelf) = (step.hadGot, isLocked);
        // At level 5, step 6 names the level it needs, while step 5 and those below stay empty.
        side.Need<Text>("needs").Text = step.index > ladder.shopScoreLevel ? $"{step.index}级可领" : "";
        var button = side.Need<Button>("GetButton");
        // isEnableGet doesn't look at the card, so a reached but locked step still shows its
        // button, which then offers the card instead of asking for the reward.
        button.Object.ActiveSelf = step.isEnableGet;
        button.Object.Need<Text>("label").Text = isLocked ? "升级领取" : "领取";
        SelfFunction.AddClickListener(button, isLocked ? OfferCard : () => Ask(Define.Notify.ShopScoreRewardGet, item));
        SelfFunction.AddClickListener(side.Need<Button>("goods"), isTop ? SelectTop : () => SendInstanceCommand<ShowRewardCommand>(
            null, new GoodsViewData { goodsType = goods.type, id = goods.id, count = (int)goods.num }));
    }

    /// <summary>
    /// Takes the top reward at once if CanTake allows it. If its level isn't reached, it is already
    /// taken or the right to it is missing, the command opens a dialog about it instead.
    /// </summary>
    private void SelectTop() => Ask(ladder.CanTake(ladder.Top) ? Define.Notify.ShopScoreMaxRewardGet : Define.Notify.ShopScoreMaxRewardShow);

    private void OfferCard() => SendInstanceCommand<ShowDialogCommand>(Define.UI.BuyTreasureCardUIForm);

    private void Ask(string what, object? body = null) => SendInstanceCommand<ShopScoreRewardCommand>(what, body);
}
