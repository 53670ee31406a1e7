using Davo3VScene;
using Engine;

public sealed partial class CatCloth
{
    [PublicAPI]
    public void SetClothCape(bool isOn) => Object.FindDeep("cape")?.Get<ClothCape>()?.IsFlying = isOn;

    [PublicAPI]
    public void SetClothOn() => pieces.ForEach(piece => piece.ActiveSelf = true);

    [PublicAPI]
    public void SetClothOff() => pieces.ForEach(piece => piece.ActiveSelf = false);

    [PublicAPI]
    public void SetClothOff2(SceneObject figure)
    {
        foreach (var part in figure.Children.Where(child => child.Name is "cloth" or "shoes" or "hat" or "ring" or "face" or "wing"))
            part.ActiveSelf = false;
    }
}
