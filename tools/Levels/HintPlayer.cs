using GameScene;

namespace Levels;

/// <summary>Makes no move but those that the hall's cat shows to who is stuck, and serves as soon as an order lies ready.</summary>
internal sealed class HintPlayer(HexGrid grid, PlainLevel level, IReadOnlyList<Wish> wishes) : HexPlayer(grid, level)
{
    private readonly PlainLevel level = level;

    protected override (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        var order = new OrderNeeds([.. missing], wish.Level) { Served = [.. made.Select(cell => cell.Index)] };
        List<(int Kind, int Level)> later = [.. wishes.SkipWhile(other => !ReferenceEquals(other, wish)).Skip(1).SelectMany(Materials)];
        bool isToWait = DayIdeaSign.IdeaOf(GameTypeEnum.NormalLevel, level.Number) is { } idea && DayIdeaSign.IsToWait(idea)
            && Grid.Hints.CanWait(order, level.StepsLeft - 1);
        var free = HexGridCommonMethod.FreePlaces(Grid.cells);
        var steps = HexGridCommonMethod.GetStepsOutOfTrouble(Grid.CopyCells(), free, order, later, isToWait);

        level.Wanted = [.. Materials(wish), .. later];
        var shown = Grid.Hints.BestOf(steps);

        // Else the board would keep back a move that leaves too little for later, until it is made once more.
        level.Wanted = [];
        return shown is [var from, var to] ? (from, to) : null;
    }

    private static IEnumerable<(int Kind, int Level)> Materials(Wish wish) => wish.Drink.Select(kind => (kind - '0', wish.Level));
}
