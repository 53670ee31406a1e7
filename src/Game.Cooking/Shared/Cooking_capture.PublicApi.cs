/*
 * Appends text to a file, keeping what it already holds.
 */
using KVX;

public sealed partial class Cooking_capture
{
    [PublicAPI]
    public static void WriteAllFile(string FileName, string txt) => FileUtil.WriteFile(FileName, txt, append: true);
}
