using KVX.Rule;
using QVFW;

namespace Dialog3D;

public partial class TotalConsumeProxy
{
    private const int Days = 7;

    /// <summary>Seconds until the activity ends.</summary>
    [PublicAPI]
    public long GetRemainTime()
    {
        CheckFirstTime();
        return Time.AddDays(Cell.Long(data.timestamp), Days) - Time.current;
    }
}
