/*
 * Checks how PrefabLightmapData adds the lightmaps of a piece to the world's table and points the
 * piece's models at them. Make builds a piece whose model uses its own lightmap 0, and switching
 * it on merges the maps. The tests then compare the table and the model's index in it.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game.Tests.Hub;

/// <summary>The light that was baked for a piece of furniture joins that of the scene.</summary>
public sealed class BakedLightTests : IDisposable
{
    private readonly World world = new(GameContent.Index) { Strict = true };
    private readonly SKImage own = Picture(), shared = Picture(), direction = Picture(), mask = Picture();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Pieces_share_the_lightmaps_that_they_have_in_common()
    {
        var scenes = new Lightmap(Picture(), null, null);
        world.Lightmaps.Table = [scenes];
        var first = Make([shared], directions: [direction], masks: [mask]);
        Assert.Equal(new Lightmap(shared, direction, mask), world.Lightmaps.Table[1]);
        Assert.Equal(LightmapMode.Directional, world.Lightmaps.Mode);

        // Its two lightmaps have only one direction picture, so directions are dropped: own enters
        // the table without one and the mode changes. The shared picture is found again at index 1
        // and only own is added, at 2, which becomes the model's index.
        var second = Make([own, shared], directions: [direction], masks: []);

        Assert.Equal([scenes.Color, shared, own], world.Lightmaps.Table.Select(map => map.Color));
        Assert.Null(world.Lightmaps.Table[2].Direction);
        Assert.Equal(LightmapMode.NonDirectional, world.Lightmaps.Mode);
        Assert.Equal(1, first.Get<ModelView>()!.LightmapIndex);
        Assert.Equal(2, second.Get<ModelView>()!.LightmapIndex);
        Assert.Equal(new Vector4(.5f, .5f, .25f, 0), second.Get<ModelView>()!.LightmapPlace);
        Assert.Equal(new LightBaking(0, 0, 2, 1, IsBaked: true), second.Get<Lamp>()!.Baking);
    }

    [Fact]
    public void A_new_scene_gets_the_light_of_the_pieces_that_stay()
    {
        var piece = Make([own], [], []);
        // The piece outlives the change of scene and must enter its map into the new table. Once
        // its component is off, the next scene starts with an empty one.
        piece.KeepAcrossScenes();
        world.Scenes.LoadNow("TestScene");
        Assert.Equal([own], world.Lightmaps.Table.Select(map => map.Color));

        piece.Get<PrefabLightmapData>()!.IsOn = false;
        world.Scenes.LoadNow("TestScene");
        Assert.Empty(world.Lightmaps.Table);
    }

    [Fact]
    public void A_copy_lights_its_own_parts()
    {
        var piece = Make([own], [], []);
        // Set to -1 first, so that the copy's 0 and the unchanged original show which model was
        // written to.
        piece.Get<ModelView>()!.LightmapIndex = -1;

        var copy = piece.Clone();

        Assert.Equal(0, copy.Get<ModelView>()!.LightmapIndex);
        Assert.Equal(-1, piece.Get<ModelView>()!.LightmapIndex);
    }

    private static SKImage Picture() => SKImage.Create(new SKImageInfo(1, 1));

    private static SceneObject Make(SKImage[] lightmaps, SKImage?[] directions, SKImage?[] masks)
    {
        // Stays inactive until all fields are set, because switching it on is what applies them.
        var piece = new SceneObject("5_table") { ActiveSelf = false };
        var light = piece.Add<PrefabLightmapData>();
        // The second entry has no model and must be passed over.
        light.m_RendererInfo = [new(piece.Add<ModelView>(), 0, new Vector4(.5f, .5f, .25f, 0)), new(null, 0, default)];
        light.m_LightInfo = [new(piece.Add<Lamp>(), 2, 1)];
        light.m_Lightmaps = lightmaps;
        light.m_LightmapsDir = directions;
        light.m_ShadowMasks = masks;
        piece.ActiveSelf = true;
        return piece;
    }
}
