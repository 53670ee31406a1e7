using Engine;

namespace Dialog3D;

/// <summary>The entrances of all activities, each with its lock and its red dot.</summary>
public sealed class ActivityUI : BaseDialog<ActivityUIMediator>
{
    public GridView entrances { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}
