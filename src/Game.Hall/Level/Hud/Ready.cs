using Engine;
using GameScene;

/// <summary>The materials that a visitor wants.</summary>
public sealed class Ready : Component
{
    /// <summary>The pictures of the kinds, from kind 1 on.</summary>
    public string[] materials { get; set; } = [];

    /// <param name="type">A digit for each material.</param>
    /// <param name="level">The level that all of them need.</param>
    public void SetType(string type, int level = 1)
    {
        foreach (var (i, kind) in Common.GetIntegerArray(type).Index())
        {
            if (Object.Find($"Image{i + 1}") is not { } place)
                continue;

            place.Get<Image>()!.Source = $"{materials[kind - 1]}/{Math.Min(level, CellContent.HighestLevel)}";
            place.ActiveSelf = true;
        }
    }
}
