using System.Collections;
using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The script of a kitchen, as its form sees it. The form hands over its objects before the script starts.</summary>
public abstract class CookingGame : Component
{
    /// <summary>The name of the scene object that carries the script.</summary>
    public const string ObjectName = "Script";

    /// <summary>The ground of a failed dish: rain in place of rays, so that it doesn't look almost won.</summary>
    internal const string SadStage = "Kitchen/Coffee/sadStage";

    /// <summary>In place of a point of a touch: wherever the pointer is.</summary>
    public static readonly Vector2 LivePointer = new(-9999);

    private SceneObject? sharePanel;

    /// <summary>The back button, which the game shows after a won run.</summary>
    [NotASetting]
    public SceneObject goback { get; set; } = null!;

    [NotASetting]
    public SceneObject StepListObj { get; set; } = null!;

    /// <summary>The objects of the form, by the numbers of their slots.</summary>
    [NotASetting]
    public SceneObject[] UIObj { get; set; } = [];

    [NotASetting]
    public bool win { get; set; }

    /// <summary>The pointer is ignored while something pours or moves.</summary>
    [NotASetting]
    public bool TouchOff { get; set; }

    /// <summary>Whether the photo of the dish is being looked at.</summary>
    public bool IsSharing { get; private set; }

    /// <summary>Whether the dish has been judged. From then on nothing can be lost.</summary>
    public bool IsJudged { get; internal set; }

    /// <summary>Whether something has been made that is lost when the player leaves now.</summary>
    public bool HasUnfinishedDish => HasBegun && !IsJudged;

    /// <summary>Whether the dish can't be won any more and all that is left is to begin anew.</summary>
    public virtual bool IsBeyondSaving => false;

    /// <summary>A step of the recipe that isn't done and that the dish no longer takes.</summary>
    protected internal abstract string? LostStep { get; }

    /// <summary>What browns the dish, and burns it if nobody looks.</summary>
    protected internal virtual Timeline? Heat => null;

    /// <summary>Whether the player has made more than the choice of a cup.</summary>
    protected abstract bool HasBegun { get; }

    public StepList Steps => field ??= StepListObj.Get<StepList>()!;

    /// <summary>The picture of what can be taken at a point of the world; null where there is nothing.</summary>
    internal SceneObject? PictureAt(Vector2 point)
    {
        var thing = World.Physics.FirstAt(point)?.Object;
        if (thing?.Get<ToolScript>() is { } tool)
            return tool.toolobj;
        if (thing?.GetAbove<AdornSlot>() is { } slot)
            return slot.img.Object;

        return thing?.Get<FaceData>() != null || thing?.GetAbove<Adornment>() != null ? thing : null;
    }

    /// <summary>The direction from <paramref name="to_"/> to <paramref name="from_"/>, 0 to 360 degrees from the right.</summary>
    public static float angle_360(Vector2 from_, Vector2 to_) =>
        (float.RadiansToDegrees(MathF.Atan2(from_.Y - to_.Y, from_.X - to_.X)) + 360) % 360;

    /// <summary>What stands on the sign of the result. Only a new dish is developed; any other one is just made.</summary>
    internal static string TitleOf(CookingType kind, bool isWon) => kind switch
    {
        CookingType.FoodDevelop => isWon ? "研发成功" : "研发失败",
        _ => isWon ? "制作完成" : "制作失败",
    };

    /// <summary>Shows a few words for a moment.</summary>
    public abstract void Say(string text);

    /// <summary>Says which step comes before what the player has just tried, or that it has become too late for one.</summary>
    internal void SayFirst(string step) =>
        Say(LostStep is { } lost ? StepWords.TooLate(lost) : $"先做「{RecipeProgress.Name(step)}」吧");

    public virtual void reload() => CookingRun.Reload();

    /// <summary>Leaves what is open within the kitchen: the share panel, or a close-up.</summary>
    /// <returns>False when nothing is.</returns>
    public virtual bool LeaveView()
    {
        if (!IsSharing)
            return false;

        sharePanel!.Need<shareCooking>("").exit();
        return true;
    }

    /// <summary>Lets a spoilt dish dream of what it lacks, so that players who can't read learn it, too.</summary>
    /// <param name="isHopeless">Whether no step could have saved it, as when it is burnt. Then it dreams of being made anew.</param>
    internal void ShowWish(bool isHopeless)
    {
        var whole = Steps.img.Picture;
        var dream = isHopeless ? whole : Steps.Wish;
        var wish = goback.Parent!.Need("wish");
        wish.Need<Image>("picture").Picture = dream;
        wish.Need("missing").ActiveSelf = dream != whole;
        wish.PopIn().Ease(Ease.OutBack);
    }

    /// <summary>Photographs the dish and shows the share panel.</summary>
    public abstract void share();

    /// <summary>Shows the share panel, and keeps the pointer from the kitchen until it is closed.</summary>
    protected internal IEnumerator scanActive(SceneObject panel)
    {
        bool wasOff = TouchOff;
        TouchOff = true;
        IsSharing = true;
        sharePanel = panel;
        panel.ActiveSelf = true;
        yield return Wait.While(() => panel.ActiveSelf);
        TouchOff = wasOff;
        IsSharing = false;
    }
}
