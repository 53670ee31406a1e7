using Engine;

namespace GameScene;

/// <summary>
/// Shows what lies over a material, such as ice, and how many compositions that still takes. Materials without a cover use the same number
/// for what they count themselves.
/// </summary>
/// <param name="picture">The object that carries the cover.</param>
/// <param name="number">The object beside it that carries the number.</param>
internal sealed class MaterialCover(kScript material, SceneObject picture, SceneObject number)
{
    private const string Shell = "jelly", ThickIce = "Hex/Board/Cover/102/2";

    private CellContent Content => material.Content;

    private NegativeEffectEnum Kind => (NegativeEffectEnum)Content.Effect;

    public void Show()
    {
        if (Kind == NegativeEffectEnum.EggSkin)
        {
            material.Make("jellypfb", picture, picture.Position).Name = Shell;
            return;
        }

        // Ice looks thinner once only one layer is left.
        bool isThickIce = Kind == NegativeEffectEnum.IceCubeAround && Content.EffectLevel > 0;
        picture.Get<Sprite>()!.Source = isThickIce ? ThickIce : material.debuffImgs.ElementAtOrDefault(PlaceInPictures()) ?? "";
    }

    /// <summary>The pictures stand in the order of the covers' numbers, without the gap between those.</summary>
    private int PlaceInPictures()
    {
        const int FirstOverMaterial = (int)NegativeEffectEnum.IceCreamAround;
        return Content.Effect < FirstOverMaterial
            ? Content.Effect - 1
            : Content.Effect - FirstOverMaterial + CellContent.LastWithoutMaterial;
    }

    public void Hide()
    {
        picture.Get<Sprite>()!.Source = "";
        while (picture.Find(Shell) is { } shell)
            shell.DestroyNow();
    }

    public void ShowNumber()
    {
        int count = CountToShow();
        number.Get<Sprite>()!.Source = material.debuffLVImgs.ElementAtOrDefault(count - 1) ?? "";

        // The material's own level stands at the right, so layers are counted on the other side.
        var at = number.LocalPosition;
        number.LocalPosition = at with { X = MathF.CopySign(at.X, Kind == NegativeEffectEnum.None ? 1 : -1) };
    }

    /// <summary>
    /// How many compositions a cover of several layers still takes; without one how many caramel takes, how many moves a bomb has left, or
    /// how much tea still drinks. 0 shows nothing.
    /// </summary>
    private int CountToShow()
    {
        if (Kind == NegativeEffectEnum.EggSkin)
            return 0;
        if (Kind != NegativeEffectEnum.None)
            return Content.EffectLevel > 0 ? Content.EffectLevel + 1 : 0;

        return (MaterialEnum)Content.Type switch
        {
            MaterialEnum.Bomb or MaterialEnum.BombA or MaterialEnum.CaramelCookies => Content.Level + 1,
            MaterialEnum.Tea => Content.Level,
            _ => 0,
        };
    }
}
