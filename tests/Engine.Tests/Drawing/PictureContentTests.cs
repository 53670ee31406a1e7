using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class PictureContentTests
{
    [Fact]
    public void EveryPictureOfTheGameCanBeDrawn()
    {
        var faults = new ConcurrentQueue<ContentProblem>();
        var library = new PictureLibrary(Path.Combine(Root(), "content/Pictures"), faults.Enqueue);

        Assert.NotEmpty(library.Names);
        Parallel.ForEach(library.Names, name => library.Load(name).Rasterize(8, 8).Dispose());

        Assert.Empty(faults);
    }

    private static string Root([CallerFilePath] string file = "") => Path.GetFullPath("../../..", Path.GetDirectoryName(file)!);
}
