namespace Review;

public sealed partial class CookingMenu
{
    /// <summary>Divides a text into pieces of equal length. The last one may be shorter.</summary>
    [PublicAPI]
    public static string[] SplitLength(string text, int length) => [.. text.Trim().Chunk(length).Select(piece => new string(piece))];
}
