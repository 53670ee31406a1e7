using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A guest's page: what they pay, and what their next level would bring.</summary>
public sealed class CustomerDetailUIFormMediator : BaseDialogMediator<CustomerDetailUIForm>
{
    private const float FillTime = 0.35f;

    private CustomerDetailViewData viewData = new();
    private PersonFigure? figure;
    private long tip;
    private long heart;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.CustomerDetail_Upgrade] = typeof(CustomerUpgradeCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CustomerDetail_InitData] = told => InitData((CustomerDetailViewData)told.Body!),
        [Define.Notify.CustomerDetail_Upgrade] = told => Upgraded((CustomerDetailViewData)told.Body!),
        [ProConst.Notify.Notify_UpdateMoney] = _ => view.moneyPanel.Refresh(),
        [CatRows.Renamed] = _ => RenameCat(),
        [BagProxy.CustomerAte] = told => CountMeal((CustomerOwnedInfo)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.CancelButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.IntroduceButton, Introduce, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.UpgradeButton, Upgrade, "");
        view.moneyPanel.Show(MoneyType.Heart);
        SendDisposableCommand<CustomerDetailInitCommand>(data, Define.Notify.CustomerDetail_InitData);
    }

    private void InitData(CustomerDetailViewData customer)
    {
        viewData = customer;
        bool isRegular = customer.isOwned;
        figure = PersonFigure.Place(@"People\Customer\" + customer.id, view.CustomerPanel);
        view.regular.ActiveSelf = view.IntroduceButton.Object.ActiveSelf = view.typePanel.Need("typeBg1").ActiveSelf = isRegular;
        view.stranger.ActiveSelf = view.typePanel.Need("typeBg0").ActiveSelf = !isRegular;
        view.typePanel.Need<Text>("Text").Text = isRegular ? "常客" : "路人";
        view.titleBg.Need<Text>("name").Text = isRegular ? customer.name : "????";
        view.titleBg.Need<Text>("Text").Text = isRegular ? ProConst.DIC_WAITER_RARITY_NAME.GetValueOrDefault(customer.rarityLevel, "") : "";
        view.titleBg.Need<Image>("level").ShowQuality(isRegular ? customer.rarityLevel : 0);
        if (!isRegular)
            return;

        view.work.Text = customer.work;
        ShowFavourite(1, customer.drinkSprite, customer.drinkName, customer.isHaveDrink, () => ShowDish(customer.drinkId));
        ShowFavourite(2, customer.cakeSprite, customer.cakeName, customer.isHaveCake, () => ShowDish(customer.cakeId));
        ShowFavourite(3, customer.catSprite, customer.catName, customer.isHaveCat, () =>
            SendInstanceCommand<ShowDialogCommand>(Define.UI.CatDetailDialog, new CatDetailInputData { catId = customer.catId }));
        tip = customer.tip;
        heart = customer.heart;
        view.tip.Get<Text>()!.Text = $"{tip}";
        view.heart.Get<Text>()!.Text = $"{heart}";
        ShowProgress();
    }

    private void ShowFavourite(int slot, Picture? picture, string name, bool isOwned, Action open)
    {
        var button = view.tagsPanel.Need<Button>("tagButton" + slot);
        var icon = button.Object.Need<Image>("img");
        icon.Picture = picture;
        icon.Object.ActiveSelf = picture != null;
        button.Object.Need<Text>("name").Text = name;
        button.Object.Need("Image").ActiveSelf = !isOwned;
        view.AddClickEvent(button, picture == null ? null : open, SoundAudio3DEnum.Dialog_Open);
    }

    private void RenameCat()
    {
        CustomerDetailInitCommand.NameCat(viewData);
        view.tagsPanel.Need<Text>("tagButton3/name").Text = viewData.catName;
    }

    /// <summary>
    /// A meal brings the next level nearer and makes it cheaper. One that reaches it changes nothing here: the level after it has another
    /// price, which a player who is about to tap must not pay unseen.
    /// </summary>
    private void CountMeal(CustomerOwnedInfo guest)
    {
        if (guest.id != viewData.id || guest.level != viewData.level)
            return;

        CustomerDetailInitCommand.ReadProgress(viewData);
        ShowProgress();
    }

    private void ShowProgress()
    {
        view.levelName.Text = viewData.levelName;
        bool isClosest = KVX.Rule.ShopUnlock.IsTop(viewData.level);
        bool isHeldBack = !isClosest && viewData.level >= KVX.Rule.ShopUnlock.Level;
        long thanks = KVX.Rule.GuestThanks.AtMostForFriend(viewData.level);
        bool grows = !isClosest && !isHeldBack;
        view.friendship.Text = thanks > 0
            ? $"有好感，谢礼最多加{KVX.Rule.Calculate.TextOfGiven(thanks)}{(grows ? "，来吃一顿更亲近" : "")}"
            : $"好感度{(grows ? " · 每来吃一顿，就亲近一点" : "")}";

        view.UpgradeButton.Object.ActiveSelf = !isClosest;
        view.UpgradeButton.LooksOff = isHeldBack;
        if (isClosest)
        {
            view.progressPanel.ShowProgress(1, 1, "已满级");
            return;
        }

        view.progressPanel.ShowProgress(Math.Min(viewData.likable, viewData.likableMax), viewData.likableMax);
        view.UpgradeButton.Object.Need<Text>("Price/heart").Text = MoneyCostOutput.ToText(viewData.upgradeHeart);
    }

    private void Upgrade() => SendCommand(Define.Notify.CustomerDetail_Upgrade, viewData);

    private void Upgraded(CustomerDetailViewData customer)
    {
        viewData = customer;
        view.AddClickEvent(view.UpgradeButton, Upgrade);

        var bar = view.progressPanel.Need<Image>("Fill");
        float filled = bar.FillAmount;
        ShowProgress();
        view.World.Tweens.Value(filled, 1, FillTime, share => bar.FillAmount = share, bar.Object).Then(ShowProgress);
        view.animation.Play();
        figure?.Cheer();
        view.tip.PlayAni(tip, customer.tip);
        view.heart.PlayAni(heart, customer.heart);
        tip = customer.tip;
        heart = customer.heart;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Upgrade_Customer);
    }

    private void ShowDish(string id) =>
        SendInstanceCommand<ShowDialogCommand>(Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = id });

    private void Introduce() => SendInstanceCommand<ShowDialogCommand>(Define.UI.PersonIntroduceDialog, new PersonIntroduceViewData
    {
        id = viewData.id, imgSprite = viewData.imgSprite, name = viewData.name, description = viewData.description,
    });
}
