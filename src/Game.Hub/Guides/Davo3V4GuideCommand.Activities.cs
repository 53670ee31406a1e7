using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>What the guides to matches, cards, boxes and the cats' treasure call. Their tables name these methods as text.</summary>
public sealed partial class Davo3V4GuideCommand
{
    public void Sweet_StartGuide()
    {
        ShowDark();
        Cafe?.Sweet_StartGuide();
    }

    public void Sweet_OverGuide() => Cafe?.Sweet_OverGuide();

    public void Sweet_ShowSweetDesignUI() => Yard.ToScene(ProConst.GameScene.SCENE_RareviZudiriMatch);

    public void Sweet_OpenMatchList() => SendNotification("ShowDesignMain", null, "ShowMatchList");

    public void Sweet_BeginSweetDesignUI() => SendNotification("GuideJoinGame");

    // The reward dialog listens to the name with the blank.
    public void Sweet_BeginSweetGetJoinReward() => SendNotification("GetJoinRwdDialog ");

    public void Sweet_BeginSweetVote() => SendCommand("ShowZodiziVote", null, "ZodiziVoteMain");

    public void Sweet_ToVote() => SendNotification("ShowGuideToVote");

    public void Sweet_BeginSweetVoteUp() => SendNotification("ShowGuideVoteUp");

    public void Sweet_BeginSweetGetVoteReward() => SendNotification("ShowGuideVoteReward");

    public void LuckyBox_StartGuide() => ShowDarkSoon();

    public void LuckyBox_ClickDestinyBox() => Open(Define.UI.FruitMachineDialog);

    public void LuckyBox_ClickOneButton() => SendCommand(Define.Notify.FruitMachine_OpenBoxOne, 1);

    public void CatTreasure_StartGuide() => ShowDarkSoon();

    public void CatTreasure_ShowShopMenuUI() => Open("ActivityDialog");

    public void CatTreasure_ClickDetail() => Open(Define.UI.CatTreasureDialog);

    public void CatTreasure_Random() => SendCommand("CatTreasure_Random", 1);
}
