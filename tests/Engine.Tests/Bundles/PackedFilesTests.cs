/*
 * Checks that unpacking keeps to a limit of bytes and that the needs of a bundle are gathered
 * through chains and circles.
 */
using System.IO.Compression;

namespace Engine.Tests.Bundles;

public sealed class PackedFilesTests
{
    [Fact]
    public void A_small_archive_cannot_fill_the_memory()
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (string name in new[] { "a", "b" })
            {
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(new byte[1 << 20]);
            }
        }

        // The limit counts the unpacked bytes of both entries together and may be reached exactly:
        // twice 1 MiB fits into 2 MiB, and one byte less throws.
        Assert.Equal(2, PackedFiles.Unpack(packed.ToArray(), 2 << 20).Count);
        Assert.Throws<InvalidDataException>(() => PackedFiles.Unpack(packed.ToArray(), (2 << 20) - 1));
    }

    [Fact]
    public void Needs_are_followed_to_the_end_and_circles_too()
    {
        // x needs y and y needs x again, yet the walk ends and x is not listed among its own
        // needs.
        var manifest = new AssetBundleManifest("m",
            new Dictionary<string, string[]> { ["x"] = ["y", "z"], ["y"] = ["z", "x"], ["z"] = ["w"] });
        Assert.Equal(["y", "z", "w"], manifest.GetAllDependencies("x"));
        Assert.Empty(manifest.GetAllDependencies("w"));
    }
}
