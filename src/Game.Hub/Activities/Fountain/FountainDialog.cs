using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>What the fountain and the balloon share: a countdown, two purses, a shop and a button that costs diamonds.</summary>
public abstract class FountainDialog<T> : LiveDialog<T> where T : class, IMediator, new()
{
    public Text countdown { get; set; } = null!;

    public PurseView diamonds { get; set; } = null!;

    public PurseView tokens { get; set; } = null!;

    public Button btn_play { get; set; } = null!;

    public Button btn_shop { get; set; } = null!;
}
