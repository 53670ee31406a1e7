using Dialog3D;
using Gloabal;
using KVX;
using QVFW;
using Rule = Gloabal.Rule;

namespace Davo3VScene;

/// <summary>A command that works on the cat that the detail dialog shows.</summary>
public abstract class CatDetailCommand : BaseCommand
{
    protected static BagProxy Bag => ProxyCollection.bagProxy;

    protected CatDetailViewData Shown => Facade.InstanceProxy<CatDetailViewDataProxy>().data!;

    protected CatOwnedInfo? Owned => Bag.data!.ownedCat.GetData(Shown.id);

    /// <summary>What the cat says to the player. Null when it says nothing, or something that the table lacks.</summary>
    protected static InteractSourceData? PromptOf(CatOwnedInfo cat) =>
        cat.hasInteract ? ProxyCollection.interactSourceProxy.datas.Find(row => row.id == cat.interactId) : null;

    protected static void EndPrompt(CatOwnedInfo cat, bool removesBubble)
    {
        cat.hasInteract = false;
        Bag.Save(GoodsBigType.Cat);
        if (removesBubble) KVX.MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Clear_Cat_SpeakPop, cat.id);
    }

    protected void Show(CatDetailViewData cat, string notification) =>
        Facade.InstanceProxy<CatDetailViewDataProxy>().UpdateCatDetailViewData(cat, notification);

    protected void Act(string action) => SendInstanceCommand<Change3DCatActionCommand>(Define.Notify.CatDetail_Change3DCatAction, action);
}

/// <summary>Collects what the detail dialog shows of a cat.</summary>
public sealed class InitDataCommand : CatDetailCommand
{
    public override void Execute(INotification notification)
    {
        var input = (CatDetailInputData)notification.Body!;
        QVFW.Log.ShowDebugLog("catId：" + input.catId, DebugLevel.Info, GetType());
        if (ProxyCollection.catSourceProxy.GetData(input.catId) is not { } row) return;
        var cat = Bag.data!.ownedCat.GetData(row.id) is { } owned ? Describe(owned, input.status) : Describe(row, input.buyInput);
        cat.id = row.id;
        cat.description = row.description;
        cat.rarityLevel = row.rarityLevel;
        cat.bodyType = row.bodyType;
        cat.RefreshReddot = input.RefreshReddot;
        Show(cat, Define.Notify.CatDetail_InitData);
        SendInstanceCommand<Show3DCatCommand>(Define.Notify.CatDetail_Show3DCat, row.id);
    }

    private static CatDetailViewData Describe(CatSourceInfo row, BuyGoodsInput? offer) => new()
    {
        name = row.name,
        outputType = row.outputType,
        outputValue = $"{row.outputValue}",
        tagList = CatTagViewData.Of(row),
        buyGoodsOutput = offer == null ? null : BuyGoodsOutput.Of(offer),
    };

    private static List<SnacksViewData> MakeSnacksList(CatOwnedInfo cat, OwnedCookingData pan)
    {
        var wish = PromptOf(cat)?.interactType;
        var cards =
            from owned in Bag.data!.ownedSnacks.datas
            let row = ProxyCollection.snacksSourceDataProxy.GetData(owned.id)
            where row != null && owned.count > 0
            select new SnacksViewData
            {
                id = row.id,
                num = (int)owned.count,
                imgSprite = Rule.LoadGoodsIcon(GoodsBigType.Snacks, row.Sprite),
                name = row.name,
                description = row.description,
                exp = pan.ExpOf(row),
                multiple = wish == CatInteractType.Snacks ? 2
                    : wish == CatInteractType.Snacks_Specified && row.id == cat.interactParam ? CatWords.WorthOfWish : 1,
            };
        return [.. cards.OrderByDescending(card => card.multiple).ThenByDescending(card => card.exp)];
    }

    private static InteractViewData MakeInteract(CatOwnedInfo cat)
    {
        if (PromptOf(cat) is not { } row) return new();
        bool hasChoice = row.wrongAnswer != "";
        string snack = ProxyCollection.snacksSourceDataProxy.GetData(cat.interactParam)?.name ?? "零食";
        return new()
        {
            id = row.id,
            word = cat.interactParam == "" ? row.word : row.word.Replace("X", snack),
            rightAnswer = row.rightAnswer,
            wrongAnswer = row.wrongAnswer,
            interactType = hasChoice ? 1 : 0,
            rightIdx = hasChoice ? Function.GetRandomNum(0, 1) : 0,
        };
    }

    /// <summary>The owned cats, in the order in which the dialog browses them.</summary>
    private static List<string> GetCatId() => [.. ProxyCollection.catSourceProxy.data!.datas
        .Where(row => Bag.data!.ownedCat.GetData(row.id) != null)
        .OrderBy(row => row.shopType).ThenByDescending(row => row.rarityLevel).ThenBy(row => Cell.Number(row.id))
        .Select(row => row.id)];

    private CatDetailViewData Describe(CatOwnedInfo cat, int status)
    {
        var level = Facade.InstanceProxy<CatLevelSourceDataProxy>().GetLevelDataById(cat.level);
        var order = GetCatId();
        int place = order.LastIndexOf(cat.id);
        return new()
        {
            name = cat.name,
            tagList = CatTagViewData.Of(cat),
            likable = cat.likable,
            likableMax = level.likable,
            level = cat.level,
            levelName = level.name,
            heart = level.heart,
            outputType = cat.outputType,
            outputValue = $"{(long)cat.outputValue}",
            snacksList = MakeSnacksList(cat, Facade.InstanceProxy<OwnedCookingDataProxy>().data!),
            interactData = MakeInteract(cat),
            isOwned = true,
            isShowStatus = status,
            ownedheart = Bag.GetMoney(MoneyType.Heart),
            leftCatId = order.ElementAtOrDefault(place - 1) ?? "",
            rightCatId = order.ElementAtOrDefault(place + 1) ?? "",
        };
    }
}

public sealed class RefreshCatDetailCommand : CatDetailCommand
{
    public override void Execute(INotification notification) => SendCommand(
        Define.Notify.CatDetail_InitData,
        new CatDetailInputData { catId = Shown.id, status = Shown.isShowStatus, buyInput = Shown.buyGoodsOutput?.input });
}

/// <summary>Gives the player's answer to what the cat has said. The body is the index of the answer.</summary>
public sealed class InteractCommand : CatDetailCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(InteractCommand), DebugLevel.Info, GetType());
        if (Shown.interactData.id == "" || Owned is not { } cat || PromptOf(cat) is not { } prompt) return;
        bool isRight = (int)notification.Body! == Shown.interactData.rightIdx;
        if (isRight && prompt.interactType is CatInteractType.Snacks or CatInteractType.Snacks_Specified)
        {
            // A cat that wishes for a snack keeps its wish until it is fed.
            Show(Shown, Define.Notify.CatDetail_Interact_Snack);
        }
        else
        {
            Shown.interactData = new();
            if (isRight && prompt.interactType is CatInteractType.AskQuestion or CatInteractType.SpeakFreely) ShowReward();
            EndPrompt(cat, removesBubble: true);
            Show(Shown, Define.Notify.CatDetail_Interact);
            Act(isRight ? Change3DCatActionCommand.Happy : Change3DCatActionCommand.Sad);
        }
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Cat_Interact_Word, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Cat_Interact, 1);
        KVX.Rule.Task.CheckCatInteractTask(KVX.Rule.Task.GetFirstMainTask());
    }

    private void ShowReward()
    {
        const GoodsBigType Kind = GoodsBigType.CookingMaterial;
        var rewards = new RewardViewData();
        for (int left = Function.GetRandomNum(1, 2); left > 0; left--)
        {
            var row = Function.AnyOf(ProxyCollection.cookingMaterialSourceProxy.data!.datas);
            Bag.Buy(Kind, row.id, 1);
            var picture = Rule.LoadGoodsIcon(Kind, row.sprite);
            rewards.list.Add(new() { type = Kind, id = row.id, imgSprite = picture, name = row.name, count = 1 });
        }
        SendInstanceCommand<ShowDialogCommand>("GetRewardUIForm", rewards);
    }
}

/// <summary>Fills the introduction dialog. The cat may have been renamed since the detail dialog was built.</summary>
public sealed class IntroduceCommand : CatDetailCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(IntroduceCommand), DebugLevel.Info, GetType());
        var cat = (CatDetailViewData)notification.Body!;
        cat.name = Bag.NameOfCat(cat.id) ?? cat.name;
        SendNotification(Define.Notify.CatIntroduce_InitData, cat, "TypeUI");
    }
}
