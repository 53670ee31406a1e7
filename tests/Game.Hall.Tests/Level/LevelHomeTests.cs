/*
 * Plays levels of four types to a win and follows the popups that the house then opens. Play runs
 * the level second by second until the house is the active scene, and hands each waiting visitor
 * to Serve, which makes the order and takes the money. The test then reads the result's text,
 * closes it and looks for the dialog that follows.
 */
using Engine;
using Gallery;
using GameScene;
using Review;
using Zodizi;
using ZodiziHouseScene;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>Levels that are played to their end, and what the house shows of them.</summary>
public sealed class LevelHomeTests : PopupStage
{
    private static VisitorsController Day => VisitorsController.Instance;

    /// <summary>
    /// Popups are named by class, as their types differ. A won ChallengeLevel, for example, shows
    /// masterGameDialog, and its btn_close must lead to masterGameGiftDialog.
    /// </summary>
    [Theory]
    [InlineData(UnlockZodiziLevel, nameof(ChallengWinResultDialog), "这一杯，成了 美式咖啡 太好了", "btn_close", nameof(ShopController))]
    [InlineData(ChallengeLevel, nameof(masterGameDialog), "通过", "btn_close", nameof(masterGameGiftDialog))]
    [InlineData(CookingLevel, nameof(TakeoutWinResultDialog), "非常满意", "btn_ok", nameof(TakeoutDialog))]
    [InlineData(GameAdvancedLevel, nameof(masterGameGiftDialog), "恭喜您闯关成功 x5 收下", "btnClose", nameof(ShopController))]
    public void A_won_level_is_shown_at_home_and_leads_on(GameTypeEnum type, string popup, string words, string button, string next)
    {
        HallLevelSamples.Level(type, 1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
        if (type == ChallengeLevel)
            ChooseCats(3);

        Play();
        World.Advance(14);
        var shown = World.FindAll<BaseDialog>().Single(dialog => dialog.DialogClassName == popup);
        Assert.Contains(words, Words(shown.Object));
        Tap(shown, button);
        World.Advance(1);
        Assert.Contains(next, World.FindAll<BaseDialog>().Select(dialog => dialog.DialogClassName));
    }

    private void Play()
    {
        // Some have more to say before they can be served.
        foreach (var visitor in Day.cookCustomerList)
            visitor.visitorInfo.cookingZodiziLines = "";
        if (Day.gameCustomerList.Count > 0)
            VisitorSamples.ToCounter();

        // Gives the level 300 seconds. Leaving the loop proves nothing by itself, so the scene is
        // checked once more after it.
        for (int second = 0; second < 300 && World.Scenes.Active.Name != MainView.HouseScene; second++)
        {
            if (World.Find("GameCanvas2")?.FindDeep("OK") is { Active: true } agree)
                TapNow(agree);
            if (Day.Alive()?.cookVisitor.Alive() is { customerInfo.gameState: VisitorStateEnum.MakingZodizi } visitor)
                Serve(visitor);

            World.Advance(1);
        }

        Assert.Equal(MainView.HouseScene, World.Scenes.Active.Name);
    }

    private static void Serve(VisitorController visitor)
    {
        // Each cup is made exactly as ordered. Drinking and payment come only after the last one
        // is handed over.
        foreach (var cup in visitor.order!.zodiziCup)
        {
            var made = Barista.Cup(cup);
            visitor.ReceiveCup(CookingController.Instance.CreateCup(made.cupType)!, made);
        }

        visitor.Drinking(false);
        CookingController.Instance.GetMoney(true);
    }
}
