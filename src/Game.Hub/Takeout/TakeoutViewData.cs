using Gloabal;

namespace Davo3VScene;

/// <summary>The takeout board as its dialog draws it.</summary>
public sealed class TakeoutViewData
{
    public long time; // of the next regular refresh; 0 once it is due
    public List<TakeoutOrderViewData> takeoutOrderList = [];
    public bool isCanAd; // some order can be replaced
    public int refreshCount;
    public int makeCount;
    public RewardViewData reward1 = new(), reward2 = new(), reward3 = new();
    public int status1, status2, status3;
    public long AutoTakeoutCard;
}

public sealed class TakeoutViewDataProxy : ViewDataProxy<TakeoutViewData>
{
    public void UpdateTakeoutViewData(TakeoutViewData board, string name) => Show(board, name);
}
