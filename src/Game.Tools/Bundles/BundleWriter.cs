using System.IO.Compression;
using Engine;

namespace ABFW;

/// <summary>Packs bundles from files of the content folder.</summary>
public static class BundleWriter
{
    /// <param name="assets">The files by the names under which they are asked for.</param>
    /// <param name="others">Files that only other files refer to.</param>
    public static byte[] Pack(ContentIndex content, Dictionary<string, string> assets, params IEnumerable<string> others) =>
        Zip(assets, assets.Values.Concat(others).Distinct().Select(file => (file, File.ReadAllBytes(Path.Combine(content.Folder, file)))));

    /// <summary>The bundle that says which bundles need which others.</summary>
    public static byte[] PackManifest(Dictionary<string, string[]> needs)
    {
        const string File = "needs.manifest.json";
        return Zip(new Dictionary<string, string> { [ABDefine.ASSETBUNDLE_MANIFEST] = File }, [(File, Json(needs))]);
    }

    private static byte[] Zip(Dictionary<string, string> assets, IEnumerable<(string File, byte[] Data)> files)
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (file, data) in files.Prepend(("bundle.json", Json(new Dictionary<string, object> { ["assets"] = assets }))))
            {
                using var entry = archive.CreateEntry(file).Open();
                entry.Write(data);
            }
        }

        return packed.ToArray();
    }

    private static byte[] Json(object value) => System.Text.Encoding.UTF8.GetBytes(ObjectJson.Write(value));
}
