using Engine;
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

    private static string FaceColorList(string id) => ProxyCollection.adornSourceProxy.GetData(id)?.colors switch
    {
        "sugar" => Sugar,
        "icing" => Icing,
        var own => own ?? "",
    };
}
