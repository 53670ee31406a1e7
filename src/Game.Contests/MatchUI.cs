using Engine;

namespace Dialog3D;

/// <summary>The ways to the season and to the design contest.</summary>
public sealed class MatchUI : BaseDialog<MatchUIMediator>
{
    public Button closeButton { get; set; } = null!;

    public Button shop { get; set; } = null!;

    public Button sweetDesign { get; set; } = null!;
}
