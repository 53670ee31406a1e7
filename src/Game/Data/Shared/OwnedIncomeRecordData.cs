using QVFW;

namespace Davo3VScene;

/// <summary>An income that changed.</summary>
[Serializable]
public class OwnedIncomeRecordData : BaseData
{
    /// <summary>What it brings a second. Players read it by the minute.</summary>
    public long oldValue;
    public long newValue;

    public int type; // 1 to 3: which income
}
