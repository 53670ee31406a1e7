using Engine;

/// <summary>Passes the steps and the end of an animation on to callbacks.</summary>
public partial class AnimationGameObjectScript : Component
{
    private CallAnimEnd? mCallAnimEnd;

    public delegate void CallAnimUpdate(float value);

    public delegate void CallAnimEnd();

    public void OnAnimEnd(CallAnimEnd? callback) => mCallAnimEnd = callback;

    public void AnimationEnd() => mCallAnimEnd?.Invoke();
}
