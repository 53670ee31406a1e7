/*
 * Checks which library MissingLibrary.Behind names from the loader's error text, and whether it
 * counts as one of the system's.
 */
namespace Desktop.Tests;

public sealed class MissingLibraryTests
{
    /// <summary>
    /// This opening names libSkiaSharp even where a dependency is at fault, so the right name has
    /// to come from the lines behind it.
    /// </summary>
    private const string Unable = "Unable to load shared library 'libSkiaSharp' or one of its dependencies:\n";

    [Theory]
    [InlineData(Unable + "libfontconfig.so.1: cannot open\n/game/libSkiaSharp.so: cannot open", "libfontconfig.so.1", true)]
    [InlineData(Unable + "/lib/x86_64-linux-gnu/libfontconfig.so.1: file too short", "libfontconfig.so.1", true)]
    [InlineData(Unable + "/game/libSkiaSharp.so: cannot open", "libSkiaSharp", false)]
    [InlineData("Unable to load DLL 'SDL3' or one of its dependencies: The specified module could not be found.", "SDL3", false)]
    public void TheLibraryIsNamedThatHasToBeInstalledOrUnpacked(string message, string name, bool isOfSystem)
    {
        // The loader's exception lies inside another one, so Behind has to look through the outer
        // one.
        var failure = new TypeInitializationException("SkiaApi", new DllNotFoundException(message));
        Assert.Equal(new MissingLibrary(name, isOfSystem), MissingLibrary.Behind(failure));
        Assert.NotNull(MissingLibrary.Behind(new BadImageFormatException(message)));
        // The same text in an unrelated exception gives nothing, so the type counts too.
        Assert.Null(MissingLibrary.Behind(new FormatException(message)));
    }
}
