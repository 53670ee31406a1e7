/*
 * Attaches click, press and long-press handlers to scene objects by two routes. The Attach methods
 * go through a form, and only AttachClickListener adds something of its own: it drops hasty clicks
 * and plays a sound before the action. The Set methods and existClickListener go to the target's
 * ButtonEvent instead, without a form, and add neither the clock check nor a sound here.
 */
using Engine;
using Gloabal;
using QVFW;

public static partial class SelfFunction
{
    /// <summary>
    /// Shared by all objects attached through AttachClickListener, so a click on one can cause a
    /// quick click on another to be dropped. Buttons keep a separate clock in UIButtonExtension.
    /// </summary>
    private static readonly PerWorld<ClickClock> objectClicks = new(() => new ClickClock());

    /// <summary>Listens to clicks on an object with a flat collider. Hasty second clicks are dropped.</summary>
    [PublicAPI]
    public static void AttachClickListener(SceneObject target, UIContext form, Action action, string sound = "")
    {
        // Read once on attaching; the handler keeps this clock for all its later clicks.
        var clicks = objectClicks.Value;
        form.AttachClickListener(target, () =>
        {
            // Checked before anything else, so a dropped click neither plays the sound nor runs
            // the action.
            if (clicks.IsTooSoon())
            {
                Engine.Log.Info("连续两次点击间隔小于300毫秒");
                return;
            }

            AudioComponent.PlayClipAtPoint(sound.Length == 0 ? SoundAudioEnum.System_ClickSound : sound);
            action();
        });
    }

    [PublicAPI]
    public static void AttachPressDownListener(SceneObject target, UIContext form, Action action) =>
        form.AttachPressDownListener(target, action);

    [PublicAPI]
    public static void AttachPressDownListener(SceneObject target, UIContext form, Action<IReadOnlyList<Collider2D>> action) =>
        form.AttachPressDownListener(target, action);

    [PublicAPI]
    public static void AttachPressDownListener_Aniway(SceneObject target, UIContext form, Action action) =>
        form.AttachPressDownListener_Aniway(target, action);

    [PublicAPI]
    public static void AttachPressUpListener(SceneObject target, UIContext form, Action<bool> action) =>
        form.AttachPressUpListener(target, action);

    [PublicAPI]
    public static void AttachPressUpListener(SceneObject target, UIContext form, Action<IReadOnlyList<Collider2D>, bool> action) =>
        form.AttachPressUpListener(target, action);

    [PublicAPI]
    public static void AttachLongPressDownListener(SceneObject target, UIContext form, Action action) =>
        form.AttachLongPressDownListener(target, action);

    [PublicAPI]
    public static void AttachLongPressUpListener(SceneObject target, UIContext form, Action action) =>
        form.AttachLongPressUpListener(target, action);

    [PublicAPI]
    public static void SetOnClickListener(SceneObject target, Action action) => ButtonEvent.Get(target).OnClick(action);

    [PublicAPI]
    public static void SetOnLongPressDownListener(SceneObject target, Action action) => ButtonEvent.Get(target).OnLongPressDown(action);

    [PublicAPI]
    public static void SetOnLongPressUpListener(SceneObject target, Action action) => ButtonEvent.Get(target).OnLongPressUp(action);

    /// <summary>
    /// Asks only the ButtonEvent, the one that SetOnClickListener hands its action to.
    /// </summary>
    [PublicAPI]
    public static bool existClickListener(SceneObject target) => ButtonEvent.Get(target).hasClickEvent;
}
