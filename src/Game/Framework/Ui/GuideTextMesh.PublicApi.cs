using System.Text;

namespace QVFW;

public sealed partial class GuideTextMesh
{
    /// <summary>The bytes of a text as files hold it.</summary>
    [PublicAPI]
    public static int GetStrByteCount(string? str) => Encoding.UTF8.GetByteCount(str ?? "");

    /// <summary>The letters of a text, each of which is one byte of ASCII or stands as one. Both counts are logged.</summary>
    [PublicAPI]
    public static int GetStrCount(string str)
    {
        int count = Encoding.ASCII.GetByteCount(str);
        Log.Info($"str:{str},count:{GetStrByteCount(str)} bs.Length:{count}");
        return count;
    }
}
