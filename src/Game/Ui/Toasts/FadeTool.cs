using Engine;

/// <summary>Shows an object that a dialog carries along for a moment: its pictures and texts fade in, wait and fade out.</summary>
public abstract class FadeTool(Component? behaviour, float showing = 0.5f, float hiding = 0.8f)
{
    private const float COLOR_ALPHA_SHOW = 1;
    private const float COLOR_ALPHA_HIDE = 0;

    /// <summary>The alpha of each object when it is fully shown, by its name.</summary>
    private Dictionary<string, float> alphas = [];

    private SceneObject? animated;
    private bool isShowing;
    private float shownShare;
    private Tween? fade;
    private Routine? waiting;

    /// <param name="isShown">Whether the object faded in.</param>
    public delegate void CallAnimationEnd(bool isShown);

    /// <summary>Whether a notice is up. Afterwards its object stays active, but can't be seen.</summary>
    public bool IsShowing => isShowing && animated.Alive() != null;

    private Component Owner => behaviour ?? KVX.VantorFunction.Instance;

    /// <summary>Does nothing while it still shows something.</summary>
    public void Show(SceneObject? target, int time = 2)
    {
        if (target == null || IsShowing)
            return;

        float from = TakeOver(target);
        animated = target;
        isShowing = true;
        CollectAlpha();
        HideAll();
        AnimationUpdate(from);
        Fade(target, from, COLOR_ALPHA_SHOW, showing, _ => Wait(target, time));
    }

    /// <summary>One fade, in or out.</summary>
    public void AinimShow(SceneObject? pAnimObj, bool show, CallAnimationEnd? pCallback = null)
    {
        if (pAnimObj.Alive() is not { } target)
            return;

        if (show)
            Fade(target, COLOR_ALPHA_HIDE, COLOR_ALPHA_SHOW, showing, pCallback);
        else
            Fade(target, COLOR_ALPHA_SHOW, COLOR_ALPHA_HIDE, hiding, pCallback);
    }

    /// <summary>Makes the object ready to fade in.</summary>
    public void HideAll()
    {
        AnimationUpdate(COLOR_ALPHA_HIDE);
        animated?.ActiveSelf = true;
    }

    /// <summary>Records the alpha of the object and all below it. What was recorded before stays, as it may be faded now.</summary>
    public void CollectAlpha()
    {
        if (animated is not { } target)
            return;

        Collect(target);
        CollectChildAlpha(target);
    }

    public void CollectChildAlpha(SceneObject pFather)
    {
        foreach (var child in pFather.Children)
        {
            Collect(child);
            CollectChildAlpha(child);
        }
    }

    /// <summary>The alpha of an object's text, else of its picture; 0 without both.</summary>
    public static float GetComponentAlpha(SceneObject pTrans) =>
        ((Visual?)pTrans.Get<Text>() ?? pTrans.Get<Image>())?.Tint.Alpha / 255f ?? 0;

    /// <summary>Shows an object by a part of its own alpha.</summary>
    public void SetComponentColor(SceneObject pObj, float val)
    {
        byte alpha = (byte)MathF.Round(Math.Clamp(alphas.GetValueOrDefault(pObj.Name, 1) * val, 0, 1) * 255);
        foreach (var visual in pObj.Components.OfType<Visual>().Where(visual => visual is Text or Image))
            visual.Tint = visual.Tint.WithAlpha(alpha);
    }

    public void CheckChildColor(SceneObject pFather, float val)
    {
        foreach (var child in pFather.Children)
        {
            SetComponentColor(child, val);
            CheckChildColor(child, val);
        }
    }

    public void AnimationUpdate(float val)
    {
        if (animated.Alive() is not { } target)
            return;

        shownShare = val;
        SetComponentColor(target, val);
        CheckChildColor(target, val);
    }

    public void AnimationEnd(bool isShown, CallAnimationEnd? callback) => callback?.Invoke(isShown);

    /// <summary>Lets the object stand for some seconds and fades it out.</summary>
    public void Wait(SceneObject pObj, float time) =>
        waiting = Owner.After(time, () => AinimShow(pObj, false, _ => isShowing = false));

    /// <summary>
    /// Ends the notice of another tool on the same object, which would hide this one too early. Returns how much of the object is visible,
    /// so that a notice which follows another one doesn't flicker.
    /// </summary>
    private float TakeOver(SceneObject target)
    {
        var relay = target.GetOrAdd<MoveAnimationGameObjectScript>();
        var earlier = relay.Tool;
        relay.Tool = this;
        if (earlier == null || earlier == this || earlier.animated != target)
            return COLOR_ALPHA_HIDE;

        earlier.fade?.Stop();
        earlier.waiting?.Stop();
        earlier.isShowing = false;
        alphas = earlier.alphas;
        return target.ActiveSelf ? earlier.shownShare : COLOR_ALPHA_HIDE;
    }

    private void Fade(SceneObject target, float from, float to, float time, CallAnimationEnd? callback)
    {
        animated = target;
        var relay = target.GetOrAdd<MoveAnimationGameObjectScript>();
        relay.OnAnimUpdate(AnimationUpdate);
        relay.OnAnimEnd(AnimationEnd);
        fade = target.World.Tweens.Value(from, to, time, relay.AnimationUpdate, target).Ease(Ease.InOutExpo)
            .Then(() => relay.AnimationEnd(to == COLOR_ALPHA_SHOW, callback));
    }

    // Without a text or a picture there is no alpha, and a visible object may have the same name.
    private void Collect(SceneObject target)
    {
        if (GetComponentAlpha(target) is > 0 and var alpha)
            alphas.TryAdd(target.Name, alpha);
    }

    /// <summary>Passes the steps of a fade from the fading object on to the tool.</summary>
    public sealed class MoveAnimationGameObjectScript : Component
    {
        private Action<float>? update;
        private Action<bool, CallAnimationEnd?>? end;

        /// <summary>The tool that has shown the object last.</summary>
        internal FadeTool? Tool { get; set; }

        public void OnAnimUpdate(Action<float> callback) => update = callback;

        public void OnAnimEnd(Action<bool, CallAnimationEnd?> callback) => end = callback;

        public void AnimationUpdate(float val) => update?.Invoke(val);

        public void AnimationEnd(bool isShown, CallAnimationEnd? callback) => end?.Invoke(isShown, callback);
    }
}

/// <summary>The quicker toast of the hall's popups.</summary>
public sealed class ToastAnimTool(Component? behaviour = null) : FadeTool(behaviour, 0.3f, 0.4f);
