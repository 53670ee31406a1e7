using Engine;
using KVX;

namespace Davo3VScene;

public sealed partial class YardCatTool
{
    /// <param name="uselock">As for <see cref="VantorFunction.Widget.EnableClick"/>.</param>
    [PublicAPI]
    public void EnableAllClick(bool enable, int uselock)
    {
        foreach (var part in Cats.SelectMany(cat => new[] { cat.Object, cat.Bubbles.Starobj, cat.Bubbles.Talkobj }))
            VantorFunction.Widget.EnableClick(part, enable, uselock);
    }

    /// <summary>Lets every tap open the cat's page, whatever floats over it.</summary>
    [PublicAPI]
    public void RegistryClickEvent()
    {
        foreach (var cat in Cats)
            cat.Get<CatDrag>()?.OnSpriteClick = () => CatDrag.ShowDetail(cat.catID.ToString(), 0);
    }

    /// <summary>Puts the fur textures of the scene's list on the cats. A cat that isn't listed shows the colours of its model.</summary>
    [PublicAPI]
    public void SwitchMaterialTextrue(bool isHighResolution)
    {
        foreach (var cat in Cats)
        {
            var coat = KVX.ISP.ModuleDisplay.Instance.TextureOf($"{cat.catID}", isHighResolution);
            if (coat == null)
                Engine.Log.Info($"Object name:{cat.Name} | texture of cat {cat.catID} not exist");

            cat.Poses.catAni.Get<ModelView>()!.Material()?.MainPicture = coat?.Rasterize((int)coat.Width, (int)coat.Height);
        }
    }
}
