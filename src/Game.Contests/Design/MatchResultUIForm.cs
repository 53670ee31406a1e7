using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.MessageName;
using static RareviZudiriMatchScene.ProConst.MessageType;

namespace RareviZudiriMatchScene;

/// <summary>How a contest has ended: the best designers, one design at a time, and the prize for the player's place.</summary>
public sealed class MatchResultUIForm : PageForm
{
    /// <summary>How the server marks a prize that the player can still take.</summary>
    internal const string IsWaiting = "0";

    private const string IsTaken = "1";
    private const int LastOfBest = 3;
    private const int LastOfGood = 10;

    private RareviZudiriMatchData? matchData;
    private List<MatchResultData> itemData = [];
    private int totalCount;
    private bool isOwnShown;

    /// <summary>Gets the theme's id.</summary>
    public Action<string>? RewardAction { get; set; }

    /// <inheritdoc cref="RewardAction"/>
    public Action<string>? BackAction { get; set; }

    public Action? ShareAction { get; set; }

    public void ShowView(RareviZudiriMatchData data)
    {
        matchData = data;
        SetBtnShareState(false);
        itemData = data.resultData ?? [];
        totalCount = VoteResult.GetTotal(itemData);
        Part("ScrollView").Get<RowsView>()!.Show(itemData.Count, OnGetItemByRowColumn);
        InitReward(data.resultResponse);
        InitRewardState(false);
        if (GetMineData(itemData) is { } own)
            SetCurDesigninfo(own);
    }

    public void OnGetItemByRowColumn(ListRow cell) => cell.Get<PlayerItem>()!.SetItemData(itemData[cell.Index], cell.Index, totalCount);

    /// <summary>Shows a design large.</summary>
    public void SetCurDesigninfo(MatchResultData entry)
    {
        isOwnShown = entry.uid == $"{matchData!.uid}";
        Object.Write("ScoreText", PlayerItem.ScoreText(entry, totalCount));
        SetBtnShareState(false);
        Object.Write("designerText", isOwnShown ? "我的作品" : DesignParts.NameOf(entry.names));
        DesignParts.ShowDesign(Part("woker"), Part("work1load"), entry.imgs);
        if (isOwnShown)
            DesignShare.Offer(entry.imgs, OfferShare);
    }

    /// <summary>Shows the share button, unless the player looks at somebody else's design by now.</summary>
    public void OfferShare() => SetBtnShareState(isOwnShown);

    public void OnHandleItem(MatchResultData entry) => SetCurDesigninfo(entry);

    /// <summary>Shows what the player gets for the place, in the same amounts as the list of themes and the reward box.</summary>
    public void InitReward(MatchResultResponse? result)
    {
        var goods = Prizes.Read(GetPrizeString(), matchData!.shopLevel);
        if (goods.Count == 0)
            return;

        var cells = Part("Btm/awd").Children;
        for (int k = 0; k < cells.Count; k++)
        {
            cells[k].ActiveSelf = k < goods.Count;
            if (k >= goods.Count)
                continue;

            cells[k].Paint("goods", Gloabal.Rule.LoadGoodsSpriteById(goods[k].type, goods[k].id));
            cells[k].Write("awdnum", "x" + Dialog3D.MoneyCostOutput.ToText(goods[k].num));
            cells[k].Show("geted", result?.reward == IsTaken);
        }
    }

    public void InitRewardState(bool isTaken)
    {
        string? state = isTaken ? IsTaken : matchData?.resultResponse?.reward;
        Object.Show("ButtonBack", state == IsTaken);
        Object.Show("Buttonget", state == IsWaiting);
        if (!isTaken)
            return;

        foreach (var cell in Part("Btm/awd").Children)
            cell.Show("geted", true);
    }

    public string GetPrizeString()
    {
        if (GetMineData(itemData) is not { } own || matchData!.resultResponse is not { } result)
            return "";

        Engine.Log.Info($"我获得了：{Math.Round(VoteResult.GetVoteScore(totalCount, VoteResult.Wins(own)))}颗星");
        string? prize = own.rankindex switch { <= LastOfBest => result.prizes5, <= LastOfGood => result.prizes4, _ => result.prizes3 };
        return prize ?? "";
    }

    public MatchResultData? GetMineData(List<MatchResultData> list) => list.Find(row => VoteResult.Number(row.uid) == matchData!.uid);

    public string? GetMyDesignUrl() => GetMineData(itemData)?.imgs;

    public string? GetMyDesignTheme() => GetMineData(itemData)?.labels;

    /// <summary>Gives the prize once, also when the server answers twice.</summary>
    public void ShowAwd(RareviZudiriMatchData data)
    {
        matchData = data;
        if (data.resultResponse is not { reward: not IsTaken } result)
            return;

        result.reward = IsTaken;
        ((RareviZudiriMatchDataProxy)Facade.GetInstance().RetrieveProxy(RareviZudiriMatchDataProxy.NAME)!)
            .SetAndShowReward(GetPrizeString());
        InitRewardState(true);
    }

    public void SetBtnShareState(bool isShown)
    {
        if (!IsDestroyed)
            Object.Show("ButtonShare", isShown);
    }

    protected override void InitForm()
    {
        StandAsPage();
        ResolutionManager.LowerUINotch(Object);
        Own(new MatchResultUIFormMediator(this));
        Listen<MatchResultData>(MESSAGE_PlayerInfo, OnHandleItem, MESSAGE_ItemButtonClick);
        SetBtnShareState(false);
    }

    protected override void RegisterComponent()
    {
        OnClick("Buttonget", ClickSound, () => RewardAction?.Invoke(matchData?.resultResponse?.labelid ?? ""));
        OnClick("ButtonShare", ClickSound, () =>
        {
            SetBtnShareState(false);
            ShareAction?.Invoke();
        });
        OnClick("ButtonBack", ClickSound, () =>
        {
            if (matchData?.resultResponse?.labelid is { } theme)
                BackAction?.Invoke(theme);

            CloseUIForm();
        });
    }
}
