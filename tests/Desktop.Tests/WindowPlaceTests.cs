/*
 * Checks that a remembered window place is used only if it lies wholly within the screen's room,
 * and that Read returns null for a missing or damaged file.
 */
using SDL;

namespace Desktop.Tests;

public sealed class WindowPlaceTests
{
    [Theory]
    [InlineData(100, 40, 720, 980, true)]
    [InlineData(0, 0, 1920, 1040, true)]
    [InlineData(1500, 40, 720, 980, false)]
    [InlineData(-1000, 40, 720, 980, false)]
    [InlineData(100, -30, 720, 980, false)]
    [InlineData(100, 40, 720, 1280, false)]
    public void AWindowReturnsOnlyWhereAScreenShowsItWhole(int x, int y, int width, int height, bool fits)
    {
        // Touching the edges is allowed, but 1500 + 720 = 2220 goes beyond 1920, and 40 + 1280 =
        // 1320 beyond 1040.
        var room = new SDL_Rect { x = 0, y = 0, w = 1920, h = 1040 };
        Assert.Equal(fits, new WindowPlace(x, y, width, height, IsMaximised: false).FitsInto(room));
    }

    [Fact]
    public void ADamagedFileCountsAsNone()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        Assert.Null(WindowPlace.Read(folder));
        var place = new WindowPlace(10, 20, 720, 1000, IsMaximised: true);
        place.Write(folder);
        Assert.Equal(place, WindowPlace.Read(folder));

        // Nothing, too few numbers, no numbers, a tiny window, and a width too large for 32 bits.
        foreach (string text in new[] { "", "10 20 720", "a b c d e", "10 20 1 1 0", "10 20 99999999999 1000 0" })
        {
            File.WriteAllText(Path.Combine(folder, "window.txt"), text);
            Assert.Null(WindowPlace.Read(folder));
        }

        Directory.Delete(folder, recursive: true);
    }
}
