/*
 * Walks from the house into a day by tapping buttons, then serves the first visitor at the coffee
 * machine. The machine is tapped once with the wish unmet and once after the wanted materials were
 * put on the board, and the visitor queue shows the difference.
 */
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>A day of the hall, from the house on.</summary>
public sealed class DayTests : HallDoor
{
    [Fact]
    public void The_coffee_machine_serves_a_visitor_once_all_that_they_want_lies_on_the_board()
    {
        Enter();
        Records.PlayerData!.day_progress = 3;
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 1);
        Tap("Canvas/UI/Frame_Function/btn_business/btn_name", 5);
        Tap("btn_ok", 5);
        Assert.Equal("GameScene", Scene);
        Assert.Equal(GameStateEnum.Playing, GameController.Instance.GetGameState());

        var queue = VisitorsController.Instance.gameCustomerList;
        // Nothing has been laid for the visitor yet, so this tap must leave them waiting.
        TapMachine();
        Assert.Equal(VisitorGameStateEnum.Doing, queue[0].gameState);
        string food = VisitorsController.Instance.GetGameVisitorFood(out int level);
        // No two of these places touch, so what is laid there can't compose before it is served.
        int[] apart = [0, 4, 28];
        foreach (var (i, kind) in Common.GetIntegerArray(food).Index())
            HexGrid.Instance.cells[apart[i]].InitCell(kind, level, 0, 0);

        World.Advance(0.5);
        TapMachine();
        Assert.Equal(VisitorGameStateEnum.Finish, queue[0].gameState);
        Assert.Equal(VisitorGameStateEnum.Doing, queue[1].gameState);
        Assert.Equal(3, queue[0].getFoodLevel.Count);
    }

    private void TapMachine() => World.TapPlace(MakeZodiziController.Instance.Object.Position, 4);
}
