using Engine;

namespace Dialog3D;

/// <summary>The television: each programme gives a reward for an advert, a few times a day.</summary>
public sealed class TvAdUI : OfferDialog<TvAdUIMediator>
{
    public Text time { get; set; } = null!;

    public SceneObject Help { get; set; } = null!;
}
