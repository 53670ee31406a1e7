using Engine;
using KVX;

namespace LoadingScene;

/// <summary>Shows a cat in its cup while a scene loads, another one each time. In the evening it is dark behind its window.</summary>
public sealed class LoadingPicture : Component
{
    private const int Cats = 6;

    protected override void Created() =>
        Object.Get<Image>()!.Source = $"Scene/{(KVX.Rule.Time.IsEvening ? "evening" : "loading")}{Function.GetRandomNum(1, Cats)}";
}
