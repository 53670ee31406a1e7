using SkiaSharp;

namespace Desktop.Tests;

public sealed class PlayTests : IDisposable
{
    private const int Width = 720, Height = 1280;

    private readonly string data = Directory.CreateTempSubdirectory("catcafe").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    [Fact]
    public void TheProgramIsPlayedInAWindow()
    {
        using var screen = new VirtualScreen(Width, Height);
        using var game = screen.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "CatCafe.dll")], ("CATCAFE_DATA", data));
        try
        {
            screen.WaitFor("the first picture", HasMuchToSee, game).Dispose();
            screen.Do("key", "Escape");
        }
        finally
        {
            game.Kill();
        }
    }

    // An empty window, or one with a message only, has few colours.
    private static bool HasMuchToSee(SKBitmap picture)
    {
        var colors = new HashSet<SKColor>();
        for (var y = 0; y < picture.Height; y += 8)
            for (var x = 0; x < picture.Width; x += 8)
                colors.Add(picture.GetPixel(x, y));
        return colors.Count > 300;
    }
}
