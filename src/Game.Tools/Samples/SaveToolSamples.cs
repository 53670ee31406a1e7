using Engine;
using QVFW;

namespace Gallery;

/// <summary>A save to send, for the screen of the developers' save tool.</summary>
public static class SaveToolSamples
{
    public static void Play()
    {
        foreach (string file in new[] { "data/user3D.json", "data2/user3D.json" })
            ZRK_Files.Write(file, """{"name": "小满"}""");
    }

    /// <summary>Fetches the newest saves of all players in the list.</summary>
    public static void FetchAll() => World.Current.FindAny<DecodeTool>()!.DownDecodeTT();
}
