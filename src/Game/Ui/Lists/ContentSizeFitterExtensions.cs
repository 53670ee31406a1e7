using System.Numerics;
using Engine;

[PublicAPI]
public static class ContentSizeFitterExtensions
{
    /// <summary>Reports each new size of an object that is as large as its content.</summary>
    public static void CallBack(this FitContent fitter, Action<Vector2> callback) =>
        fitter.Object.GetOrAdd<ContentSizeFitterEvent>().change = callback;

    public sealed class ContentSizeFitterEvent : Component
    {
        internal Action<Vector2>? change;

        protected override void SizeChanged() => change?.Invoke(Object.Rect!.Size);
    }
}
