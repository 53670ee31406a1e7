/*
 * Carries a total and its list of steps as plain data without logic. Lists start empty, not null.
 */
namespace Dialog3D;

[PublicAPI]
public class TotalConsumeUIOutput
{
    public long totalNum;
    public List<TotalConsumeOutput> dataList = [];
}

/// <summary>A step of what diamonds spent earn.</summary>
[PublicAPI]
public class TotalConsumeOutput
{
    public string id = "";
    public int count;
    public List<BigRewardOutput> rewards = [];
    public TaskState state;
    public bool isEnable;
}
