public partial class AnimationGameObjectScript
{
    private CallAnimUpdate? mCallAnimUpdate;

    /// <summary>
    /// Replaces the previous callback; with null, the steps passed to AnimationUpdate go nowhere.
    /// </summary>
    [PublicAPI]
    public void OnAnimUpdate(CallAnimUpdate? callback) => mCallAnimUpdate = callback;

    [PublicAPI]
    public void AnimationUpdate(float value) => mCallAnimUpdate?.Invoke(value);
}
