using Engine;

/// <summary>The face of a cat that is drawn flat. Animation clips call its moods by name.</summary>
public sealed class CatFace : Component
{
    private readonly Dictionary<string, Picture> moods = [];

    public int cat { get; set; }

    public void Calm() => Show(nameof(Calm));

    public void Blink() => Show(nameof(Blink));

    public void Joy() => Show(nameof(Joy));

    public void Bliss() => Show(nameof(Bliss));

    public void Gape() => Show(nameof(Gape));

    public void Sad() => Show(nameof(Sad));

    public void Cross() => Show(nameof(Cross));

    private void Show(string mood)
    {
        if (!moods.TryGetValue(mood, out var picture))
            moods[mood] = picture = World.Content.Pictures.Load($"Cat/{mood}/{cat}");

        Get<PictureVisual>()!.Picture = picture;
    }
}
