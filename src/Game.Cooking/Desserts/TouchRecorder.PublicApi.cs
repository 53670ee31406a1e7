namespace CookingScene;

public sealed partial class TouchRecorder
{
    /// <summary>Writes the parts between semicolons as the lines of a file.</summary>
    [PublicAPI]
    public static void WriteAllFile(string FileName, string txt) => File.WriteAllLines(FileName, txt.Split(';'));
}
