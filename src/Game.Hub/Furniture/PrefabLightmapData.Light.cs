using System.Numerics;
using Engine;
using SkiaSharp;

// The baked light: a piece brings its own pictures of it, which join those of the scene in which the piece is put.
public sealed partial class PrefabLightmapData
{
    public RendererInfo[] m_RendererInfo = [];

    public SKImage[] m_Lightmaps = [];

    /// <summary>One for each of the lightmaps, or none at all. The same holds for the shadow masks.</summary>
    public SKImage?[] m_LightmapsDir = [];

    public SKImage?[] m_ShadowMasks = [];

    public LightInfo[] m_LightInfo = [];

    /// <summary>Which part of which lightmap lies over a part of the piece.</summary>
    public record struct RendererInfo(ModelView? renderer, int lightmapIndex, Vector4 lightmapOffsetScale);

    /// <summary>How a lamp of the piece was baked.</summary>
    public record struct LightInfo(Lamp light, int lightmapBaketype, int mixedLightingMode);

    /// <summary>
    /// Adds the piece's lightmaps to those of the scene, unless another piece has brought them, and lights the piece by them.
    /// </summary>
    public void Init()
    {
        if (m_RendererInfo.Length == 0)
            return;

        var known = World.Lightmaps.Table;
        var table = known.ToList();
        int[] places = new int[m_Lightmaps.Length];
        for (int i = 0; i < places.Length; i++)
        {
            places[i] = LastPlaceOf(m_Lightmaps[i], known);
            if (places[i] >= 0)
                continue;

            places[i] = table.Count;
            table.Add(new Lightmap(m_Lightmaps[i], PartnerOf(i, m_LightmapsDir), PartnerOf(i, m_ShadowMasks)));
        }

        bool hasDirections = m_LightmapsDir.Length == m_Lightmaps.Length && !m_LightmapsDir.Contains(null);
        World.Lightmaps.Mode = hasDirections ? LightmapMode.Directional : LightmapMode.NonDirectional;
        ApplyRendererInfo(m_RendererInfo, places, m_LightInfo);
        World.Lightmaps.Table = table;
    }

    /// <param name="lightmapOffsetIndex">For each lightmap of the piece its place among those of the scene.</param>
    public static void ApplyRendererInfo(RendererInfo[] infos, int[] lightmapOffsetIndex, LightInfo[] lightsInfo)
    {
        foreach (var info in infos)
        {
            if (info.renderer.Alive() is not { } renderer)
                continue;

            renderer.LightmapIndex = lightmapOffsetIndex[info.lightmapIndex];
            renderer.LightmapPlace = info.lightmapOffsetScale;
        }

        foreach (var info in lightsInfo)
        {
            info.light.Baking = new LightBaking(
                ProbeIndex: 0, MaskChannel: 0, info.lightmapBaketype, info.mixedLightingMode, IsBaked: true);
        }
    }

    protected override void Created() => Init();

    protected override void Enabled() => World.Scenes.Loaded += InitAgain;

    protected override void Disabled() => World.Scenes.Loaded -= InitAgain;

    /// <summary>The records of a copy still name the parts of the piece from which it was made.</summary>
    protected override void CopyFrom(Component original)
    {
        m_RendererInfo = [.. m_RendererInfo.Select(info => info with { renderer = TwinOf(info.renderer, original) })];
        m_LightInfo = [.. m_LightInfo.Select(info => info with { light = TwinOf(info.light, original)! })];
    }

    /// <summary>A new scene has lightmaps of its own.</summary>
    private void InitAgain(Scene scene) => Init();

    private static int LastPlaceOf(SKImage color, IReadOnlyList<Lightmap> table)
    {
        int place = table.Count - 1;
        while (place >= 0 && table[place].Color != color)
            place--;

        return place;
    }

    private SKImage? PartnerOf(int lightmap, SKImage?[] partners) => partners.Length == m_Lightmaps.Length ? partners[lightmap] : null;

    private T? TwinOf<T>(T? part, Component original) where T : Component
    {
        int place = part == null ? -1 : original.Object.GetAllBelow<T>().IndexOf(part);
        return place < 0 ? part : Object.GetAllBelow<T>()[place];
    }
}
