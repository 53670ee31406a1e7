using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>A dialog that shows what has been drawn bit by bit, while the bag holds it already.</summary>
public interface IShowsDraws
{
    bool IsDrawing { get; }
}

/// <summary>
/// What the dialogs of the lotteries have in common: one draw, five draws, a draw for an advert, and a way to cut the show short.
/// </summary>
public abstract class LotteryDialog<T> : BaseDialog<T>, IShowsDraws where T : class, IMediator, new()
{
    public Button CloseButton { get; set; } = null!;

    public SceneObject Help { get; set; } = null!;

    public Button RandomButton { get; set; } = null!;

    public Button fiveRandomButton { get; set; } = null!;

    public Button ADButton { get; set; } = null!;

    public Button SkipButton { get; set; } = null!;

    /// <summary>Holds the three buttons that draw.</summary>
    public SceneObject bottomPanel { get; set; } = null!;

    [NotASetting]
    public bool IsDrawing { get; set; }
}
