using System.Numerics;
using Engine;
using KVX;

/// <summary>Opens toasts: short notices that need no answer.</summary>
public sealed class ToastAnimTool2(Component? behaviour = null) : FadeTool(behaviour)
{
    /// <summary>The name and the tag of every toast.</summary>
    public const string TIP_TAOST_NAME = "BubbleTip";
    public const string TIP_TAOST_NAME2 = "BubbleTip2Line";

    private const float Stay = 2;

    public static Vector3 TIP_TAOST_INIT_POSITION { get; } = new(0, 340, 0);

    /// <summary>Whether a toast is in sight. What a gesture brings again and again would else pile up.</summary>
    public static bool IsTipShown => World.Current.FindByTag(TIP_TAOST_NAME) != null;

    /// <summary>A light toast.</summary>
    public static void ShowTip(SceneObject canvas, string text) => ShowTip(canvas, text, useDarkBg: false);

    /// <summary>A dark toast that stays for the given seconds.</summary>
    public static void ShowTip(SceneObject canvas, string text, float delayDestroyTime) =>
        ShowTip(canvas, text, useDarkBg: true, delayDestroyTime);

    public static void ShowTip(SceneObject canvas, string text, bool useDarkBg, float delayDestroyTime = Stay) =>
        ShowTip(canvas, text, TIP_TAOST_INIT_POSITION, useDarkBg, delayDestroyTime);

    /// <summary>A light toast at a place.</summary>
    public static void ShowTip(SceneObject canvas, string text, Vector3 pos) => ShowTip(canvas, text, pos, useDarkBg: false);

    /// <summary>A dark toast with room for two lines.</summary>
    public static void ShowTip2(SceneObject canvas, string text) => ShowTip(canvas, text, TIP_TAOST_INIT_POSITION, ver: 2);

    /// <param name="pos">The place in the parent.</param>
    /// <param name="ver">1 for a toast of one line, 2 for one with room for two.</param>
    public static void ShowTip(SceneObject canvas, string text, Vector3 pos,
        bool useDarkBg = true, float delayDestroyTime = Stay, int ver = 1)
    {
        if (Make(canvas, ver) is not { } made)
            return;

        made.LocalPosition = pos;
        Begin(made, text, useDarkBg, delayDestroyTime);
    }

    /// <param name="pos">The place in the world.</param>
    /// <inheritdoc cref="ShowTip(SceneObject, string, Vector3, bool, float, int)"/>
    public static void ShowTip2(SceneObject parent, string text, Vector3 pos,
        bool useDarkBg = false, float delayDestroyTime = Stay, int ver = 1)
    {
        if (Make(parent, ver) is not { } made)
            return;

        made.Position = pos;
        Begin(made, text, useDarkBg, delayDestroyTime);
    }

    private static SceneObject? Make(SceneObject parent, int version)
    {
        string name = version switch { 1 => TIP_TAOST_NAME, 2 => TIP_TAOST_NAME2, _ => "" };
        var made = VantorFunction.InstantiatePrefab("Prefabs/Common/" + name);
        made?.SetParent(parent, keepPlace: false);
        made?.Name = TIP_TAOST_NAME;
        return made;
    }

    private static void Begin(SceneObject toast, string text, bool useDarkBg, float delayDestroyTime)
    {
        var tip = toast.Get<BubbleTip>()!;
        tip.UseDarkBackground = useDarkBg;
        tip.SetText(text, delayDestroyTime);
    }
}
