using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>The widgets that all forms with rewards share.</summary>
public interface IRewardBox
{
    GridView grid { get; }

    void Fit(int rows, int count);
}

/// <summary>A list of goods that the player got. It calls back when it closes.</summary>
public abstract class RewardForm<T> : BaseDialog<T>, IRewardBox where T : class, IMediator, new()
{
    private const float RowHeight = 280;

    /// <summary>The part of the last row that is seen where not all have room. It tells that they can be scrolled.</summary>
    private const float Glimpse = 0.45f;

    private float rowsShown = 1;
    private float groundShown = 1;

    public GridView grid { get; set; } = null!;

    /// <summary>What lies behind the rewards. In the template it has room for one row.</summary>
    public SceneObject ground { get; set; } = null!;

    /// <summary>What keeps its distance below the box.</summary>
    public SceneObject? below { get; set; }

    /// <summary>Called once when the form ends.</summary>
    [NotASetting]
    public Action? CloseAction { get; set; }

    /// <summary>How many rows the screen has room for.</summary>
    protected virtual float Room => 4.5f;

    /// <summary>Makes the box as high as its rewards, which can be scrolled from a number on.</summary>
    public void Fit(int rows, int count)
    {
        float fitting = rows > Room ? MathF.Floor(Room - Glimpse) + Glimpse : Math.Max(rows, 1);
        grid.Object.Rect!.SetHeight(grid.Object.Rect.Height + ((fitting - rowsShown) * RowHeight));
        rowsShown = fitting;

        float size = SizeOf(count);
        grid.Object.LocalScale = new Vector3(size, size, 1);
        float longer = ((fitting * size) - groundShown) * RowHeight;
        groundShown = fitting * size;
        ground.Rect!.SetHeight(ground.Rect.Height + longer);
        below?.Rect!.Offset -= new Vector2(0, longer / 2);
    }

    /// <summary>How large rewards are shown, by their number. One alone is what it's all about, and would look lost in the box.</summary>
    protected virtual float SizeOf(int count) => count switch
    {
        1 => 1.4f,
        2 => 1.25f,
        _ => 1,
    };

    protected override void OnDialogDestroy()
    {
        var ended = CloseAction;
        CloseAction = null;
        ended?.Invoke();
    }
}

/// <summary>A small reward box that any tap closes.</summary>
public sealed class GetRewardSmallUIForm : RewardForm<GetRewardSmallUIFormMediator>
{
    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}

/// <summary>A reward banner that takes no touches and closes by itself.</summary>
public sealed class ShowRewardUIForm : RewardForm<ShowRewardUIFormMediator>
{
    private const float ShownFor = 1.5f;

    /// <summary>It lies above the middle of the screen.</summary>
    protected override float Room => 3.5f;

    protected override float SizeOf(int count) => 1;

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = false;
        CurrentUIType.AutoDestroySecondTime = ShownFor;
    }
}
