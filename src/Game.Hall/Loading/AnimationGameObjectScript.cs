using Engine;

/// <summary>Passes the steps and the end of an animation on to callbacks.</summary>
public class AnimationGameObjectScript : Component
{
    private CallAnimUpdate? mCallAnimUpdate;
    private CallAnimEnd? mCallAnimEnd;

    public delegate void CallAnimUpdate(float value);

    public delegate void CallAnimEnd();

    [PublicAPI]
    public void OnAnimUpdate(CallAnimUpdate? callback) => mCallAnimUpdate = callback;

    public void OnAnimEnd(CallAnimEnd? callback) => mCallAnimEnd = callback;

    [PublicAPI]
    public void AnimationUpdate(float value) => mCallAnimUpdate?.Invoke(value);

    public void AnimationEnd() => mCallAnimEnd?.Invoke();
}
