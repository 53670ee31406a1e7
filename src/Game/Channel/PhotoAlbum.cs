using Engine;
using KVX;
using Review;

namespace ChannelIF;

/// <summary>Where shared pictures go on a machine that has nobody to send them to: a folder beside the saves.</summary>
internal static class PhotoAlbum
{
    private const string Folder = "photos";
    private const string LastTaken = "ShareImg/share.jpg";

    private static PlayerFiles Files => World.Current.Platform.Files;

    /// <returns>The copy that is kept, or null if saving failed.</returns>
    public static string? Keep(string? path) => Copy(string.IsNullOrEmpty(path) ? LastTaken : path);

    /// <summary>Tells the player where on the machine a copy lies, or that saving failed.</summary>
    public static void Tell(string? kept)
    {
        var message = ChannelPopup.Message(kept == null ? "照片没能保存，请稍后再试。" : $"照片已保存到\n{PlaceOf(kept)}");
        message.SetButton("确定", MessageButtons.Yellow);
        message.Smile(kept != null);
        message.EnableEsc();
    }

    /// <summary>The folder as the machine writes it, and the name in a line of its own.</summary>
    private static string PlaceOf(string kept)
    {
        string path = Path.GetFullPath(Path.Combine(Files.Root, kept));
        return $"{Path.GetDirectoryName(path)}\n{Path.GetFileName(path)}";
    }

    private static string? Copy(string path)
    {
        try
        {
            string kept = FreeName(Path.GetExtension(path));
            Files.Write(kept, FileUtil.ReadBytes(path));
            return kept;
        }
        catch (IOException failure)
        {
            Log.Warn($"The picture cannot be kept: {failure.Message}");
            return null;
        }
    }

    private static string FreeName(string ending)
    {
        string day = FormattableString.Invariant($"{Folder}/{World.Current.Time.Date:yyyy-MM-dd}");
        return Enumerable.Range(1, int.MaxValue).Select(number => $"{day}-{number}{ending}").First(name => !Files.Exists(name));
    }
}
