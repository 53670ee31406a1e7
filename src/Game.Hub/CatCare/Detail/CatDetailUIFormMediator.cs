using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;
using Page = Davo3VScene.CatDetailUIForm.Page;

namespace Davo3VScene;

/// <summary>
/// Runs a cat's page. It begins with the cat itself, and leads to what it says, with answers, and to the snacks with which it is trained. A
/// cat that the player doesn't have is for sale there, or tells when it comes.
/// </summary>
public sealed class CatDetailUIFormMediator : BaseDialogMediator<CatDetailUIForm>
{
    private const float LingerAfterAnswer = 2.5f, TimeForCat = 1.4f, WordDelay = 0.5f;

    // The buttons with answers.
    private const int OnlyAnswer = 0, LeftAnswer = 1, RightAnswer = 2;

    private const UnlockEntranceType TrainingEntrance = UnlockEntranceType.CatInfo_FeedSnacks;

    private static readonly (GuideType Guide, GuideType OfTask)[] guides =
    [
        (GuideType.CatDetail, GuideType.CatDetail_F),
        (GuideType.CatCloths, GuideType.CatCloths_F),
        (GuideType.CatWord, GuideType.CatWord_F),
    ];

    private CatDetailViewData shown = new();
    private CatGrowthView growth = null!;
    private SnackTraining training = null!;
    private Action? refreshReddot;

    // Snacks came while another page was open, or while another dialog had the cat on its stage.
    private bool hasNewSnacks;

    /// <summary>Guides send these messages by their numbers, so the order has to stay as it is.</summary>
    public enum MsgKey { Guide_ShowWord, Guide_ChangeCloth, ShowHighLight, Guide_ClickDevelop, Guide_ClickSnack1, Guide_ClickSnack2 }

    private bool HasPrompt => shown.interactData.id != "";

    /// <summary>
    /// What the player does here is sent to these commands. They answer with notifications, and <see cref="ListNotification"/> says which
    /// command sends what.
    /// </summary>
    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.CatDetail_InitData] = typeof(InitDataCommand),
        [Define.Notify.CatDetail_ClickSnacks] = typeof(ClickSnacksCommand),
        [Define.Notify.CatDetail_AtuoSnacks] = typeof(SnacksAutoAddCommand),
        [Define.Notify.SnacksIntroduce_InitData] = typeof(LongClickSnacksCommand),
        [Define.Notify.CatDetail_FeedSnacks] = typeof(FeedSnacksCommand),
        [Define.Notify.CatDetail_Interact] = typeof(InteractCommand),
        [Define.Notify.CatDetail_RemoveClickedSnacks] = typeof(RemoveClickedSnacksCommand),
        [Define.Notify.CatDetail_Refresh] = typeof(RefreshCatDetailCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        // InitDataCommand, also after RefreshCatDetailCommand.
        [Define.Notify.CatDetail_InitData] = told => InitData((CatDetailViewData)told.Body!),

        // InteractCommand: the cat has its answer, or wishes for a snack.
        [Define.Notify.CatDetail_Interact] = _ => Answered(),
        [Define.Notify.CatDetail_Interact_Snack] = _ => ShowSnacks(),

        // The commands that choose snacks or put them back.
        [Define.Notify.CatDetail_ClickSnacks] = _ => training.Show(shown),
        [Define.Notify.CatDetail_RemoveClickedSnacks] = _ =>
        {
            training.Show(shown);
            BackToMain();
        },

        // FeedSnacksCommand: the cat eats. Then the bag tells whether it has reached a new level or only gained experience.
        [FeedSnacksCommand.Served] = told => view.Serve((List<Picture?>)told.Body!),
        [CatRows.Upgraded] = told => Fed(((CatOwnedInfo)told.Body!).id, Change3DCatActionCommand.Happy, SoundAudio3DEnum.Upgrade_Cat),
        ["Notify_CatAddExp"] = told => Fed((string)told.Body!, Change3DCatActionCommand.Eat, SoundAudio3DEnum.System_ClickSound),

        // The purchase of a cat, and what changes in other dialogs or in the bag.
        [CatRows.Renamed] = told => view.topPanel.Need<Text>("titleBg/catName").Text = told.Type ?? "",
        [Dialog3D.Define.Notify.BuyCat_BuyResult] = told => BuyResult(told.Body is true, (MoneyType)Cell.Number(told.Type)),
        [ProConst.Notify.Notify_UpdateMoney] = _ => view.moneyPanel.Refresh(),
        [Define.Notify.Notify_RefreshSnack] = _ => TakeNewSnacks(),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        refreshReddot = ((CatDetailInputData)data).RefreshReddot;
        growth = new CatGrowthView(view);
        training = new SnackTraining(view, growth);
        BindButtons();
        SendCommand(Define.Notify.CatDetail_InitData, data);
    }

    private void BindButtons()
    {
        const string Opens = SoundAudio3DEnum.Dialog_Open;
        const string Silent = SoundAudio3DEnum.No_Sound;
        view.AddClickEvent(view.CancelButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.IntroduceButton, () => Open(Define.UI.CatIntroduceDialog, shown), Opens);
        view.AddClickEvent(view.ChangeClothButton, () => Open(Define.UI.CatChangeClothDialog, shown.id), Opens);
        view.AddClickEvent(view.RenameButton,
            () => Open(Dialog3D.Define.UIName.ChangeName, new ChangeNameInput(ChangeNameType.Cat, shown.id)), Opens);
        view.AddClickEvent(view.LeftButton, () => Rebuild(shown.leftCatId, shown.isShowStatus), Opens);
        view.AddClickEvent(view.RightButton, () => Rebuild(shown.rightCatId, shown.isShowStatus), Opens);
        view.AddClickEvent(view.btn_buy, () => SendDisposableCommand<BuyGoodsCommand>(shown.buyGoodsOutput));

        view.AddClickEvent(view.CatRawImageButton, TouchCat);
        PointerListener.Of(view.CatRawImageButton.Object).DragEnded += _ => Stroke();
        view.AddClickEvent(view.WordButton, ShowWord);
        view.AddClickEvent(view.Answer(OnlyAnswer), () => Answer(0), Silent);
        view.AddClickEvent(view.Answer(LeftAnswer), () => Answer(0), Silent);
        view.AddClickEvent(view.Answer(RightAnswer), () => Answer(1), Silent);

        view.AddClickEvent(view.DevelopButton, ShowSnacks);
        view.AddClickEvent(view.btn_Cook, () => Open(Define.UI.CookingDialog, null));
        view.AddClickEvent(view.btn_back, () => SendCommand(Define.Notify.CatDetail_RemoveClickedSnacks));
    }

    private void Open(string dialog, object? body) => SendInstanceCommand<ShowDialogCommand>(dialog, body);

    /// <summary>Has the page filled anew, with the same cat or another one. <see cref="InitData"/> shows it.</summary>
    private void Rebuild(string catId, int status) =>
        SendCommand(Define.Notify.CatDetail_InitData, new CatDetailInputData { catId = catId, status = status });

    private void InitData(CatDetailViewData cat)
    {
        // The cat shown before may still have been eating.
        if (cat.id != shown.id)
            view.Serve([]);

        shown = cat;
        hasNewSnacks = false;
        growth.Show(cat);
        view.talentPanel.Need<Text>("use").Text = CatTagViewData.UseOf(cat.tagList, cat.level);
        view.ChangeClothButton.Object.Need("reddot").ActiveSelf = CheckDot.IsCatCanCloth(cat.id);
        view.LeftButton.Object.ActiveSelf = cat.leftCatId != "";
        view.RightButton.Object.ActiveSelf = cat.rightCatId != "";
        training.Show(cat);
        ShowUpgrade();

        if (HasPrompt && cat.isShowStatus == CatDetailViewData.Talking)
            ShowWord();
        else if (cat.isShowStatus == CatDetailViewData.Training)
            ShowSnacks();
        else if (cat.isOwned)
            CheckCatGuide();

        refreshReddot?.Invoke();
        RedDot.CalculateChildReddot(RedDot.DesktopPlace.CatDesign);
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.CatDesign);
    }

    /// <summary>Shows the cat itself, and which ways lead on from it.</summary>
    private void ShowUpgrade()
    {
        view.Turn(Page.Main);
        bool canTrain = shown.isOwned && ShopUnlock.IsEntrancenOpened(TrainingEntrance);
        view.UpgradePanel.ActiveSelf = canTrain;
        view.ChangeClothButton.Object.ActiveSelf = shown.isOwned && ShopUnlock.IsEntrancenOpened(UnlockEntranceType.CatCloth);
        view.RenameButton.Object.ActiveSelf = shown.isOwned;
        ShowInteract();

        if (shown.buyGoodsOutput is { isBuy: true } offer)
            ShowPrice(offer);
        else if (!canTrain)
            view.hint.Text = shown.isOwned ? $"店铺{ShopUnlock.GetEntranceLevel(TrainingEntrance)}级起可以训练猫咪" : WhenItComes();
    }

    private void ShowPrice(BuyGoodsOutput offer)
    {
        view.BuyPanel.ActiveSelf = true;
        view.moneyPanel.Object.ActiveSelf = true;
        view.moneyPanel.Show(offer.input.money.type);
        view.btn_buy.Object.Need<Image>("Image").Picture = offer.moneySprite;
        view.btn_buy.Object.Need<Text>("Text").Text = offer.input.money.priceText;
    }

    private string WhenItComes() => ShopUnlock.NextLevelWith(GoodsBigType.Cat, shown.id) is { } level
        ? $"店铺{level}级时来到小馆"
        : GainWay.Hint(ProxyCollection.catSourceProxy.GetData(shown.id)?.sellType2) ?? "还没有来到小馆";

    private void CheckCatGuide()
    {
        // A player who has already begun the task needs no guide for it.
        if (GuideCommand.GetCurrentGuide() != GuideType.None || KVX.Rule.Task.GetFirstMainTask() is { currentNum: > 0 })
            return;

        foreach (var (guide, _) in guides.Where(pair => Davo3V4GuideCommand.GetGuideWithTask(pair.OfTask)))
            SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, guide);
    }

    private void BuyResult(bool isBought, MoneyType money)
    {
        if (!isBought)
        {
            MoneyNotEnoughCommand.ShowWaysToPay(money, shown.buyGoodsOutput?.input.money.num ?? 0);
            return;
        }

        Dismiss();
        shown.buyGoodsOutput?.input.OnSuccess?.Invoke();
    }

    /// <summary>Reacts to a tap on the cat. One with something to say says it, any other shows a pose.</summary>
    private void TouchCat()
    {
        if (HasPrompt)
            ShowWord();
        else
            Stroke();
    }

    private static void Stroke()
    {
        if (CatPreview.Current?.Cat is not { } cat)
            return;

        AudioComponent.PlayClipAtPoint("Cat_Calls" + Function.GetRandomNum(1, 3));

        bool isGlad = Function.IsInRate(50);
        if (isGlad)
            cat.Poses.ani_kaixin();
        else
            cat.Poses.SetDaijiMode();
    }

    private void ShowWord()
    {
        if (!HasPrompt)
            return;

        view.Turn(Page.Word);
        var word = view.wordPanel.Need<Text>("Text");
        word.Text = shown.interactData.word;
        word.TypeOut().After(WordDelay);
    }

    /// <summary>Writes the answers on their buttons: an only one stands alone, and two stand side by side.</summary>
    private void ShowInteract()
    {
        view.WordButton.Object.ActiveSelf = HasPrompt;
        var prompt = shown.interactData;
        bool isChoice = prompt.interactType != 0;
        Write(OnlyAnswer, isChoice ? "" : prompt.rightAnswer);
        Write(LeftAnswer, !isChoice ? "" : prompt.rightIdx == 0 ? prompt.rightAnswer : prompt.wrongAnswer);
        Write(RightAnswer, !isChoice ? "" : prompt.rightIdx == 0 ? prompt.wrongAnswer : prompt.rightAnswer);

        void Write(int button, string answer)
        {
            view.Answer(button).Object.ActiveSelf = answer != "";
            view.Answer(button).Object.Need<Text>("Text").Text = answer;
        }
    }

    private void Answer(int index)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Cat_Word);
        bool isStillWaiting = ProxyCollection.bagProxy.data.ownedCat.GetData(shown.id) is { hasInteract: true } cat
            && cat.interactId == shown.interactData.id;
        if (isStillWaiting)
        {
            SendCommand(Define.Notify.CatDetail_Interact, index);
            return;
        }

        // Cats lose their words while the food bowl is empty, also while this dialog is open.
        ToastAnimTool2.ShowTip(view.Object, "它忽然惦记起猫粮盆，忘了刚才说到哪儿……", useDarkBg: true);
        Rebuild(shown.id, CatDetailViewData.Plain);
    }

    /// <summary>Leaves the player a moment with the cat, and closes the page if they have come to talk.</summary>
    private void Answered()
    {
        view.AnswerPanel.ActiveSelf = false;
        view.After(TimeForCat, ShowThanks);
        view.After(LingerAfterAnswer, () =>
        {
            if (shown.isShowStatus == CatDetailViewData.Talking)
                Dismiss();
            else
                BackToMain();
        });
    }

    /// <summary>Shows what the cat has given for an answer, once the player has seen how glad it is. The bag has it already.</summary>
    private void ShowThanks()
    {
        if (shown.thanks is not { } thanks)
            return;

        shown.thanks = null;
        Open("GetRewardUIForm", thanks);
    }

    /// <summary>Goes back from words or snacks to the cat itself.</summary>
    private void BackToMain()
    {
        // Nobody talks yet. But from here on an answer closes the page, and the next cat begins with what it has to say.
        shown.isShowStatus = CatDetailViewData.Talking;
        ShowUpgrade();
    }

    private void ShowSnacks()
    {
        if (hasNewSnacks)
        {
            Rebuild(shown.id, CatDetailViewData.Training);
            return;
        }

        shown.isShowStatus = CatDetailViewData.Training;
        view.Turn(Page.Snacks);
        RMB.CheckGiftTip(GiftTipPlace.ClickButton_UpgradeCat);
    }

    private void TakeNewSnacks()
    {
        if (!shown.isOwned)
            return;

        if (shown.isShowStatus == CatDetailViewData.Training)
            Rebuild(shown.id, CatDetailViewData.Training);
        else
            hasNewSnacks = true;
    }

    private void Fed(string catId, string action, string sound)
    {
        Rebuild(catId, CatDetailViewData.Training);
        SendInstanceCommand<Change3DCatActionCommand>(Define.Notify.CatDetail_Change3DCatAction, action);
        AudioComponent.PlayClipAtPoint(sound);
    }

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.Guide_ShowWord:
                ShowWord();
                break;
            case MsgKey.Guide_ChangeCloth:
                Open(Define.UI.CatChangeClothDialog, shown.id);
                break;
            case MsgKey.Guide_ClickDevelop:
                ShowSnacks();
                break;
            case MsgKey.Guide_ClickSnack1 or MsgKey.Guide_ClickSnack2
                when shown.snacksList.ElementAtOrDefault(what - (int)MsgKey.Guide_ClickSnack1) is { } card:
                SendCommand(Define.Notify.CatDetail_ClickSnacks, card);
                break;
        }
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what) && shown.buyGoodsOutput is { IsOutdated: true })
            SendCommand(Define.Notify.CatDetail_Refresh);
    }

    protected override bool LeavePage()
    {
        if (!view.SnacksPanel.ActiveSelf)
            return false;

        SendCommand(Define.Notify.CatDetail_RemoveClickedSnacks);
        return true;
    }

    public override void Dismiss()
    {
        ShowThanks();
        SendInstanceCommand<Delete3DCatCommand>(Define.Notify.CatDetail_Delete3DCat);
        base.Dismiss();
    }
}
