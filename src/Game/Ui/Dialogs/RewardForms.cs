using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using QVFW;

namespace Gloabal;

/// <summary>The widgets that all forms with rewards share.</summary>
public interface IRewardBox
{
    GridView grid { get; }

    void Fit(int rows);
}

/// <summary>A list of goods that the player got. It calls back when it closes.</summary>
public abstract class RewardForm<T> : BaseDialog<T>, IRewardBox where T : class, IMediator, new()
{
    private const int MostRows = 3;
    private const float RowHeight = 280;

    private int rowsShown = 1;

    public GridView grid { get; set; } = null!;

    /// <summary>What lies behind the rewards. In the template it has room for one row.</summary>
    public SceneObject ground { get; set; } = null!;

    /// <summary>What keeps its distance below the box.</summary>
    public SceneObject? below { get; set; }

    /// <summary>Called once when the form ends.</summary>
    [NotASetting]
    public Action? CloseAction { get; set; }

    /// <summary>Makes the box as high as its rewards, which can be scrolled from a number on.</summary>
    public void Fit(int rows)
    {
        float longer = (Math.Clamp(rows, 1, MostRows) - rowsShown) * RowHeight;
        rowsShown = Math.Clamp(rows, 1, MostRows);
        foreach (var part in (SceneObject[])[ground, grid.Object])
        {
            part.Rect!.SetHeight(part.Rect.Height + longer);
        }
        below?.Rect!.Offset -= new Vector2(0, longer / 2);
    }

    protected override void OnDialogDestroy()
    {
        var ended = CloseAction;
        CloseAction = null;
        ended?.Invoke();
    }
}

/// <summary>The reward box of most features. It stays until the player closes it.</summary>
public sealed class GetRewardUIForm : RewardForm<GetRewardUIFormMediator>
{
    private const float FirstSeenAfter = 0.1f;

    public Button closeButton { get; private set; } = null!;

    public SceneObject heading => Object.Need("UI/band/heading");

    /// <summary>A new cat as wide as the box, above all other rewards.</summary>
    public SceneObject newcomer { get; set; } = null!;

    /// <summary>Makes room for the newcomer.</summary>
    /// <param name="isAlone">No other rewards lie below, so it takes their row as well.</param>
    public void Welcome(RewardViewInfo cat, bool isAlone)
    {
        newcomer.ActiveSelf = true;
        grid.Object.ActiveSelf = !isAlone;
        float longer = newcomer.Rect!.Height - (isAlone ? grid.Object.Rect!.Height : 0);
        ground.Rect!.SetHeight(ground.Rect.Height + longer);
        grid.Object.Rect!.Offset -= new Vector2(0, longer / 2);
        below!.Rect!.Offset -= new Vector2(0, longer / 2);
        var about = Rule.GetGoodsDetailInfo((int)GoodsBigType.Cat, cat.id);
        newcomer.Need<Text>("name").Text = about.name;
        newcomer.Need<Text>("words").Text = about.description;
        newcomer.Need<Image>("quality").Picture = Rule.LoadQualitySprite($"{about.quality}");
        Run(Greet(newcomer.Need<Image>("cat"), cat.id));
    }

    protected override void OnDialogStart()
    {
        closeButton = Object.Need<Button>("UI/closeButton");
        // Many a box is opened in a row, so it brings a lighter shade of its own.
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
    }

    /// <summary>The cat hops in, says hello and goes on waving.</summary>
    private static IEnumerator Greet(Image figure, string id)
    {
        const float HopsIn = 0.5f, Waves = 0.7f;
        string[] poses = ["Cat/Waving/" + id, "Cat/Cheering/" + id];
        figure.Source = poses[0];
        figure.Object.LocalScale = Vector3.Zero;
        yield return Wait.Seconds(FirstSeenAfter);
        figure.Object.ScaleTo(1, HopsIn).Ease(Ease.OutBack);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Cat_Calls1);
        for (int pose = 0; ; pose++)
        {
            figure.Source = poses[pose % poses.Length];
            yield return Wait.Seconds(Waves);
        }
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

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Tip;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = false;
        CurrentUIType.AutoDestroySecondTime = ShownFor;
    }
}
