using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

public sealed partial class Davo3V4GuideCommand
{
    private LuckyBoxViewDataProxy LuckyBox => Facade.InstanceProxy<LuckyBoxViewDataProxy>();

    [PublicAPI]
    public void Sweet_ShowActivityUI() => Open("MatchDialog");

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

    [PublicAPI]
    public void LuckyBox_ClickFiveButton() => SendCommand("FruitMachine_OpenBoxFive");

    [PublicAPI]
    public void CatTreasure_ClickCloseReward() => Close(nameof(GetRewardUIForm));
}
