using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>An activity in which the whole town gathers something for some days, and is ranked by it.</summary>
public abstract class TownActivityDialog<T> : BaseDialog<T> where T : class, IMediator, new()
{
    public Button closeButton { get; set; } = null!;

    public Button rankButton { get; set; } = null!;

    public Text countdown { get; set; } = null!;

    /// <summary>How much the player has gathered.</summary>
    public Text own { get; set; } = null!;

    /// <summary>A child for each row of the ranking's prizes.</summary>
    public SceneObject prizes { get; set; } = null!;
}
