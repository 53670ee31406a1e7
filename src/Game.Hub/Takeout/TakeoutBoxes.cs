using Dialog3D;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The three boxes that finished orders earn. When all are opened, new ones take their place, and orders count anew.</summary>
internal static class TakeoutBoxes
{
    public const int Closed = 0, Ready = 1, Opened = 2;
    public const int Goal = 10;

    private static readonly (string Gift, int Orders)[] boxes = [("27", 5), ("26", 7), ("25", Goal)];

    public static int[] StatesOf(OwnedTakeoutData board)
    {
        string[] states = board.rewardStatusArray.Split(',');
        return [.. boxes.Select((_, index) => Cell.Number(states.ElementAtOrDefault(index)))];
    }

    public static List<BigRewardOutput> ContentsOf(int index) => KVX.Rule.Gift.ContentsOf(boxes[index].Gift);

    /// <summary>Reads "kind,id,count".</summary>
    public static BigRewardOutput Parse(string item) => item.Split(',') is [var type, var id, var count]
        ? new() { type = (GoodsBigType)Cell.Number(type), id = id, num = Cell.Number(count) }
        : new();

    public static void CountOrder(OwnedTakeoutData board)
    {
        board.makeCount++;
        var states = StatesOf(board).Zip(boxes, (state, box) => board.makeCount == box.Orders ? Ready : state);
        board.rewardStatusArray = string.Join(',', states);
    }

    /// <summary>Opens a box and gives its reward. Returns false for a box that can't be opened yet.</summary>
    public static bool Open(OwnedTakeoutData board, int index)
    {
        int[] states = StatesOf(board);
        if (states.ElementAtOrDefault(index) != Ready)
            return false;

        states[index] = Opened;
        if (Array.TrueForAll(states, state => state == Opened))
        {
            board.makeCount = 0;
            Array.Fill(states, Closed);
        }

        board.rewardStatusArray = string.Join(',', states);
        return true;
    }
}
