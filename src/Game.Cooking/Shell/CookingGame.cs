using Engine;

namespace CookingScene;

/// <summary>The script of a kitchen, as its form sees it. The form hands over its objects before the script starts.</summary>
public abstract class CookingGame : Component
{
    /// <summary>The name of the scene object that carries the script.</summary>
    public const string ObjectName = "Script";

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

    public StepList Steps => field ??= StepListObj.Get<StepList>()!;

    public virtual void reload() => CookingRun.Reload();

    /// <summary>Photographs the dish and shows the share panel.</summary>
    public abstract void share();
}
