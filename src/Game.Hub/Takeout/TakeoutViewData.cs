using Gloabal;

namespace Davo3VScene;

/// <summary>The takeout board as its dialog draws it.</summary>
public sealed class TakeoutViewData
{
    public long time; // of the next regular refresh; 0 once it is due
    public List<TakeoutOrderViewData> takeoutOrderList = [];
    public bool isCanAd; // some order can be replaced

    /// <summary>How often the player can still ask for new orders today.</summary>
    public int refreshCount;

    /// <summary>The finished orders that count for the boxes.</summary>
    public int makeCount;

    public RewardViewData reward1 = new(), reward2 = new(), reward3 = new();

    /// <summary>The states of the boxes, from <see cref="TakeoutBoxes.Closed"/> to <see cref="TakeoutBoxes.Opened"/>.</summary>
    public int status1, status2, status3;

    /// <summary>The cards that make a perfect dish without the kitchen.</summary>
    public long AutoTakeoutCard;
}

public sealed class TakeoutViewDataProxy : ViewDataProxy<TakeoutViewData>
{
    public void UpdateTakeoutViewData(TakeoutViewData board, string name) => Show(board, name);
}
