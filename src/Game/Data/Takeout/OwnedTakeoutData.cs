using QVFW;

namespace Davo3VScene;

/// <summary>The board of takeout orders.</summary>
[Serializable]
public class OwnedTakeoutData : BaseData
{
    public string refreshTime = "";
    public int refreshCount; // renewals by hand that are left today
    public string resetCountTime = "";
    public bool isDefault; // the first orders, as long as nobody has touched them
    public bool isNew; // not looked at yet
    public int makeCount;
    public string rewardStatusArray = "0,0,0"; // of the three boxes: 0 closed, 1 can be opened, 2 opened
    public List<OwnedTakeoutInfo> goodsList = [];

    public bool HasBoxWaiting() => rewardStatusArray.Contains('1');
}
