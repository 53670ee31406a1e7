public sealed partial class InputFieldExtend
{
    [PublicAPI]
    public static bool IsZodiziDirtyWord(string text) => DirtyWords.All.Any(text.Contains);
}
