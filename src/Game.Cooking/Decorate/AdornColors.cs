using Engine;
using Gloabal;
using SkiaSharp;

namespace CookingScene;

/// <summary>The colours in which a decoration can be had, in the order of the colour buttons.</summary>
public static class AdornColors
{
    private const string Sugar = "f5f0c6,f7e463,bcdc51,7ef2f4,f9c5bd,ad4f12";
    private const string Icing = "392218,fdf1f1,f7e463,bcdc51,7ef2f4,f9c5bd,ad4f12";

    /// <summary>Empty for a decoration that has only one look.</summary>
    public static SKColor[] Of(string id) =>
        [.. FaceColorList(id).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Conversion.Color)];

    /// <summary>The path of a decoration's picture; all colours but the first add their digit to the id.</summary>
    public static string PictureOf(string id, string colour = "") => $"Cooking/Faceimg/{id}{(colour == "0" ? "" : colour)}";

    private static string FaceColorList(string id) => int.Parse(id) switch
    {
        1079 or 2047 or (>= 4001 and <= 4008) or 4011 or 4013 or 4014 or (>= 4017 and <= 4019) or 4023 or 4027 or 4028
            or (>= 4038 and <= 4051) or 4058 or 4059 or 4063 or 4067 or 5088 or 5110 or 5113 or 5120 or 5141 or 5145 or 5155 => Sugar,
        3037 or 3038 or 4009 or 4010 => Sugar + ",392218",
        3032 or 3033 => "f5f0c6,f9c5bd,ad4f12",
        3034 or 3035 => "f5f0c6,ad4f12",
        4015 or 4016 => "392218,74210a,b05413",
        4056 or 4057 => "f5f0c6,f7e463",
        5011 => "f7e463,f9c5bd,7ef2f4,ad4f12",
        5013 or 5082 => "f7e463,7ef2f4,f9c5bd",
        5024 => "f9c5bd,f7e463",
        5071 => "7ef2f4,f9c5bd",
        5081 => "f7e463,f9c5bd",
        5085 => "ff6c00,f7e463,bcdc51,7ef2f4,ac3ee5,232221",
        _ => TintedAdorn.Contains(id) ? Icing : "",
    };
}
