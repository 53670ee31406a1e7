using QVFW;

namespace Davo3VScene;

/// <summary>The board of takeout orders.</summary>
[Serializable]
public class OwnedTakeoutData : BaseData
{
    /// <summary>Seconds as a text: when the board was last renewed.</summary>
    public string refreshTime = "";

    public int refreshCount; // renewals by hand that are left today

    /// <summary>Seconds as a text: the day for which refreshCount counts.</summary>
    public string resetCountTime = "";

    public bool isDefault; // the first orders, as long as nobody has touched them
    public bool isNew; // not looked at yet

    /// <summary>Finished orders that count for the boxes. When all three have been opened, a new round of ten begins.</summary>
    public int makeCount;

    public string rewardStatusArray = "0,0,0"; // of the three boxes: 0 closed, 1 can be opened, 2 opened
    public List<OwnedTakeoutInfo> goodsList = [];
}
