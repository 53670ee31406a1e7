using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>A line of news that walks across the screen.</summary>
public sealed class ScrollInformation : Component
{
    private const float Edge = 780;
    private const float Time = 10;

    public delegate void OverCall();

    private OverCall? mOverCall;

    public bool isPlay { get; private set; }

    /// <summary>Sets what runs when the line has passed.</summary>
    public void OnOverCall(OverCall callback) => mOverCall = callback;

    public void Play()
    {
        isPlay = true;
        Rewind();
        Object.MoveXTo(-Edge, Time).Ease(Ease.Linear).Then(AnimationEnd);
    }

    protected override void Created() => Rewind();

    private void Rewind() => Object.LocalPosition = new Vector3(Edge, 0, 0);

    private void AnimationEnd()
    {
        Rewind();
        isPlay = false;
        mOverCall?.Invoke();
    }
}
