using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>Matches, cards, boxes and the cats' treasure.</summary>
public sealed partial class Davo3V4GuideCommand
{
    private LuckyBoxViewDataProxy LuckyBox => Facade.InstanceProxy<LuckyBoxViewDataProxy>();

    public void Sweet_StartGuide()
    {
        ShowDark();
        Cafe?.Sweet_StartGuide();
    }

    public void Sweet_OverGuide() => Cafe?.Sweet_OverGuide();

    [PublicAPI]
    public void Sweet_ShowActivityUI() => Open("MatchDialog");

    public void Sweet_ShowSweetDesignUI() => Yard.ToScene(ProConst.GameScene.SCENE_RareviZudiriMatch);

    public void Sweet_OpenMatchList() => SendNotification("ShowDesignMain", null, "ShowMatchList");

    public void Sweet_BeginSweetDesignUI() => SendNotification("GuideJoinGame");

    // The reward dialog listens to the name with the blank.
    public void Sweet_BeginSweetGetJoinReward() => SendNotification("GetJoinRwdDialog ");

    public void Sweet_BeginSweetVote() => SendCommand("ShowZodiziVote", null, "ZodiziVoteMain");

    public void Sweet_ToVote() => SendNotification("ShowGuideToVote");

    public void Sweet_BeginSweetVoteUp() => SendNotification("ShowGuideVoteUp");

    public void Sweet_BeginSweetGetVoteReward() => SendNotification("ShowGuideVoteReward");

    [PublicAPI]
    public void Comment_ShowComment() => Open("RateAppDialog");

    [PublicAPI]
    public void Comment_OverGuide(string rewardData) => SendInstanceCommand<Gloabal.ShowRewardCommand>(null, rewardData);

    [PublicAPI]
    public void PurchaseCard_StartGuide()
    {
        ShowDark();
        Cafe?.PurchaseCard_StartGuide();
    }

    [PublicAPI]
    public void PurchaseCard_OverGuide(string rewardData) => Cafe?.PurchaseCard_OverGuide(rewardData);

    [PublicAPI]
    public void Match_StartGuide()
    {
        ShowDark();
        Cafe?.Match_StartGuide();
    }

    [PublicAPI]
    public void Match_ShowActivityUI() => Open("MatchDialog");

    [PublicAPI]
    public void Match_OverGuide()
    {
        Cafe?.Match_OverGuide();
        Yard.ToScene(ProConst.GameScene.SCENE_ShopCompetition);
    }

    [PublicAPI]
    public void NoVIP_StartGuide()
    {
        ShowDark();
        Cafe?.NoVIP_StartGuide();
    }

    [PublicAPI]
    public void NoVIP_OverGuide(string rewardData) => Cafe?.NoVIP_OverGuide(rewardData);

    [PublicAPI]
    public void VIP_StartGuide()
    {
        ShowDark();
        Cafe?.VIP_StartGuide();
    }

    [PublicAPI]
    public void VIP_OverGuide(string rewardData) => Cafe?.VIP_OverGuide(rewardData);

    public void LuckyBox_StartGuide() => ShowDarkSoon();

    public void LuckyBox_ClickDestinyBox() => Open(Define.UI.FruitMachineDialog);

    [PublicAPI]
    public void LuckyBox_ClickDetail() =>
        Open(Define.UI.LuckyBoxDetailDialog, LuckyBox.data.boxList[1]);

    [PublicAPI]
    public void LuckyBox_ClickCloseDetail() => Close(Define.UI.LuckyBoxDetailDialog);

    [PublicAPI]
    public void LuckyBox_ClickCatOneButton() => SendCommand("LuckyBoxDetail_OpenBoxOne", "2");

    [PublicAPI]
    public void LuckyBox_ClickCloseCat()
    {
        SendInstanceCommand<Delete3DCatCommand>("CatDetail_Delete3DCat");
        Close("NewCatDialog");
    }

    [PublicAPI]
    public void LuckyBox_ClickCloseReward() => Close(nameof(GetRewardUIForm));

    [PublicAPI]
    public void LuckyBox_ClickCloseFood() => Close("NewFoodMenuDialog");

    [PublicAPI]
    public void LuckyBox_ClickFoodOneButton() => SendCommand("LuckyBoxDetail_OpenBoxOne", "1");

    public void LuckyBox_ClickOneButton() => SendCommand(Define.Notify.FruitMachine_OpenBoxOne, 1);

    [PublicAPI]
    public void LuckyBox_ClickFiveButton() => SendCommand("FruitMachine_OpenBoxFive");

    public void CatTreasure_StartGuide() => ShowDarkSoon();

    public void CatTreasure_ShowShopMenuUI() => Open("ActivityDialog");

    public void CatTreasure_ClickDetail() => Open(Define.UI.CatTreasureDialog);

    public void CatTreasure_Random() => SendCommand("CatTreasure_Random", 1);

    [PublicAPI]
    public void CatTreasure_ClickCloseReward() => Close(nameof(GetRewardUIForm));
}
