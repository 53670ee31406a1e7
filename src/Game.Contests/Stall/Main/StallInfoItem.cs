using Dialog3D;
using Engine;
using LevelScene;

namespace StallMatchScene;

/// <summary>A floor of the tower. The lower two of those in sight are the player's and the next one; the others are closed.</summary>
public sealed class StallInfoItem : Component
{
    private const float LockTime = 1;

    /// <summary>The rows of the tower's view whose floors can be played.</summary>
    private const int FirstInPlay = 2, LastInPlay = 3;

    /// <summary>The pictures of odd and of even floors.</summary>
    public string[] itemBgSprites { get; set; } = [];

    /// <param name="row">Counted from the lowest one of the tower's view.</param>
    /// <param name="isClimbing">Whether the tower sinks by a floor: then one floor closes, and another one opens.</param>
    public void SetItemData(StallInfo floor, int row, bool isClimbing)
    {
        // Below the first floor lies the street, and above the last one the sky.
        Object.Show("Ground", floor.level == 0 && row < FirstInPlay);
        Object.Show("Body", floor.level > 0);
        Object.Show("Roof", floor.level == 0 && row > LastInPlay);
        if (floor.level < 1)
            return;

        Object.Part("Body").Get<Image>()!.Source = itemBgSprites[(floor.level + 1) % 2];
        Object.Write("IndexText", $"第{floor.level}层");
        Object.Show("Income", floor.income > 0);
        Object.Write("IncomeText", $"{MoneyCostOutput.ToText(floor.income)}/h");
        Object.Show("Lights", IsInPlay(row));

        // Whoever only wants to win once needn't compare the scores of the floor that can be climbed to. From the last floor nobody can.
        bool isAbove = row == LastInPlay && !floor.stallPlayerInfoList.Exists(stall => stall.isSelf);
        var easiest = isAbove ? floor.stallPlayerInfoList.MinBy(stall => stall.score) : null;
        foreach (var (index, cell) in Object.GetAllBelow<PlayerChildItem>().Index())
        {
            var stall = floor.stallPlayerInfoList.ElementAtOrDefault(index);
            cell.Object.ActiveSelf = stall != null;
            if (stall == null)
                continue;

            cell.SetItemData(stall, index);
            cell.Object.Part("Head").Show("Easiest", stall == easiest);
        }

        // The tower knows the rivals of the floors in play only, so nobody else can be looked at.
        Object.Part("Stalls").GetOrAdd<Group>().CatchesPointer = IsInPlay(row);
        ShowLock(row, isClimbing);
    }

    private static bool IsInPlay(int row) => row is >= FirstInPlay and <= LastInPlay;

    private void ShowLock(int row, bool isClimbing)
    {
        var veil = Object.Part("Lock").GetOrAdd<Group>();
        float rest = IsInPlay(row) ? 0 : 1;
        bool isChanging = isClimbing && row is FirstInPlay - 1 or LastInPlay;
        veil.Object.StopTweens();
        veil.Alpha = isChanging ? 1 - rest : rest;
        if (isChanging)
            veil.Object.FadeTo(rest, LockTime);
    }
}
