using Engine;
using SkiaSharp;

namespace MatchBoard;

/// <summary>The pictures and colours of the pieces, by code.</summary>
public readonly struct PiecePictures(World world)
{
    private static readonly Dictionary<int, string> paths = [];

    public Picture this[int code] => world.Pictures.Load(PathOf(code));

    /// <summary>The same text each time, so that a new piece costs no memory.</summary>
    public static string PathOf(int code)
    {
        lock (paths)
        {
            if (!paths.TryGetValue(code, out string? path))
                paths[code] = path = $"Match/{code}";

            return path;
        }
    }

    public static SKColor TintOf(int code) => code switch
    {
        1 => 0xff9be05a,
        2 => 0xffb98cf5,
        13 => 0xffffc233,
        14 => 0xff5fd8ec,
        25 => 0xffff5a4f,
        26 => 0xffff9cc0,
        _ => 0xfffff0b8,
    };
}
