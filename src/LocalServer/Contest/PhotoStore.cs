/*
 * Turns an entry into a photo path and that path into a file name, through one pattern that reads,
 * writes and deletions share.
 */
using System.Text.RegularExpressions;

namespace LocalServer.Contest;

/// <summary>Keeps the photos that players have sent.</summary>
internal sealed partial class PhotoStore(Back back)
{
    private const string Folder = "Designs/";

    public static string PathOf(OwnEntry entry) => $"photo/{entry.Room}/{entry.Player}-{entry.Changes}.jpg";

    public void Keep(OwnEntry entry, byte[] photo) => back.WriteFile(FileOf(PathOf(entry))!, photo);

    public void Forget(OwnEntry entry)
    {
        // Counts the entry's own Changes down to 0: from 3 it deletes photos 3, 2 and 1.
        for (; entry.Changes > 0; entry.Changes--)
            back.DeleteFile(FileOf(PathOf(entry))!);
    }

    /// <summary>The photo of a path; null where there is none.</summary>
    public byte[]? Find(string path) => FileOf(path) is { } file ? back.ReadFile(file) : null;

    /// <summary>
    /// "photo/12/7-2.jpg" gives "Designs/12-7-2.jpg"; a path that doesn't match gives null.
    /// </summary>
    private static string? FileOf(string path) =>
        OwnPath().Match(path) is { Success: true } match ? $"{Folder}{match.Groups[1].Value}-{match.Groups[2].Value}.jpg" : null;

    /// <summary>
    /// Only digits and one hyphen are captured, so no separator from a path reaches the file name.
    /// </summary>
    [GeneratedRegex(@"^photo/([0-9]{1,8})/([0-9]{1,9}-[0-9]{1,4})\.jpg$")]
    private static partial Regex OwnPath();
}
