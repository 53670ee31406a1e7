/*
 * Checks that choosing a season raises its button to 100 while its siblings rest at 70, and that
 * either the enter or the unlock button shows. Winter is tapped first, so the raised button has to
 * change in each case.
 */
using Plots;

namespace Game.Tools.Tests;

public sealed class PlotsPackageTests
{
    [Theory]
    [InlineData(2, "btn_summer", true)]
    [InlineData(3, "btn_autumn", false)]
    [InlineData(0, "btn_spring", true)]
    [InlineData(7, "btn_spring", false)]
    public void The_chosen_season_rises(int season, string raised, bool canEnter)
    {
        using var stage = new FormStage(GameContent.Index);
        stage.World.Scenes.LoadNow("PlotsPackage");
        stage.World.Tick();
        var screen = stage.World.FindAny<PlotsPackageController>()!;
        stage.Tap(screen.btnWinter);
        stage.World.Advance(0.2);

        // The other cases call the handler directly; 7 belongs to no season and falls back to
        // spring, but locked.
        if (season is 2 or 3)
            stage.Tap(stage.World.Find("Canvas/UI/Frame_Bottom/ButtonGroup/" + raised)!);
        else
            screen.OnclickPlots(season);

        stage.World.Advance(0.6);

        foreach (var button in screen.btnSpring.Parent!.Children)
        {
            Assert.Equal(button.Name == raised ? 100 : 70, button.LocalPosition.Y, 0.01);
        }

        Assert.Equal(canEnter, screen.btnEnter.Active);
        Assert.Equal(!canEnter, screen.btnUnlock.Active);
    }
}
