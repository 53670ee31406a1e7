using Engine;
using GameScene;
using KVX;

namespace Game.Tests.Hall.Board;

/// <summary>Days of the hall, played by taps from the house on.</summary>
public sealed class DayTests : HallDoor
{
    private static HexGrid Board => HexGrid.Instance;

    private static VisitorsController Visitors => VisitorsController.Instance;

    [Fact]
    public void A_visitor_at_the_board_is_served_by_the_machine_once_all_that_they_want_lies_there()
    {
        BeginDay(3);
        Assert.Equal(("GameScene", GameStateEnum.Playing), (Scene, GameController.Instance.GetGameState()));
        Play();
        Assert.Equal("", string.Join('\n', Errors));
    }

    private void BeginDay(int day)
    {
        Enter();
        (Records.PlayerData!.day_progress, Records.PlayerData.day_progress_display) = (day, day);
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 1);
        Tap("Canvas/UI/Frame_Function/btn_business/btn_name", 5);
    }

    private void Play()
    {
        var random = new Random(5);
        for (int moves = 0; moves < 60 && GameController.Instance.GetGameState() == GameStateEnum.Playing; moves++)
        {
            string food = Visitors.GetGameVisitorFood(out int level);
            var (from, to) = NextMove(food, level, random);
            Console.WriteLine($"{Visitors.GetGameVisitorStep()} {food} {level}: {from} {to}");
            TapCell(from);
            TapCell(to);
            World.Advance(2.5);
            TapMachine();
        }
    }

    // What lies ready stays where it is; what is missing is put together, or something is cleared away.
    private static (int From, int To) NextMove(string food, int level, Random random)
    {
        var cells = Board.CopyCells();
        List<int> missing = [.. Common.GetIntegerArray(food)];
        foreach (var cell in cells)
            if (cell.GetCellLevel(0) >= level && missing.Remove(cell.GetCellType(0))) cell.ClearCell(true, false);
        if (missing.Count > 0 && HexGridCommonMethod.GetNextStep(cells, level, order: new OrderNeeds([.. missing], level)) is [var from, var to]) return (from, to);
        var movable = Board.cells.FindAll(HexCellCommonMethod.IsCellCanMove);
        var free = HexGridCommonMethod.GetRandomGridListIndex(Board.cells, true, true, true, true);
        return (movable[random.Next(movable.Count)].Index, free[random.Next(free.Count)]);
    }

    private void TapCell(int place) => TapAt(Board.cells[place].Object);

    private void TapMachine()
    {
        TapAt(MakeZodiziController.Instance.Object);
        World.Advance(4);
    }

    private void TapAt(SceneObject target)
    {
        var at = VantorFunction.MainCamera.WorldToScreen(target.Position);
        World.Input.Press(at.X, at.Y);
        World.Tick();
        World.Input.Release(at.X, at.Y);
        World.Advance(0.5);
    }
}
