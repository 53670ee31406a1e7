using Engine;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>Tells what can be done with a place: tapped, moved, composed. That depends on its material and its cover.</summary>
public static partial class HexCellCommonMethod
{
    public const int Tap = 1, DoubleTap = 2;

    public static bool IsCellActive(HexCell cell) => cell.IsOnMap;

    public static void SetCellActive(HexCell cell, bool isActive) => cell.SetOnMap(isActive);

    public static bool IsCellCanSelect(HexCell cell) => TypeOf(cell) is not (None or SwapBall or CaramelCookies);

    public static bool IsCellTypeCanMatched(HexCell cell) =>
        TypeOf(cell) is MaterialEnum.Zodizi or Water or Milk or WhiteEgg or Universal or ZodiziUniversal or WaterUniversal;

    public static bool IsCellEffectCanMatched(HexCell cell) =>
        (NegativeEffectEnum)cell.GetCellEffectType() is NegativeEffectEnum.None or NegativeEffectEnum.ClearSame;

    /// <param name="clickFlag"><see cref="Tap"/> or <see cref="DoubleTap"/>.</param>
    public static bool IsCanClicked(HexCell cell, int clickFlag) => IsCellActive(cell) && IsBare(cell) && clickFlag switch
    {
        Tap => TypeOf(cell) != BombA,
        DoubleTap => IsBasic(cell),
        _ => false,
    };

    /// <summary>
    /// Whether the material here can move at all. The pieces from 1014 to 1029 can't, except full boxes and 1019, which has a figure but no
    /// name.
    /// </summary>
    public static bool IsCellCanMove(HexCell cell) => IsCellActive(cell) && IsBare(cell) && TypeOf(cell) != None
        && !(TypeOf(cell) is >= RotatingOrgan and <= CaramelCookies && TypeOf(cell) is not (StorageBoxFull or (MaterialEnum)1019));

    public static bool IsCanClearWithClearProperty(HexCell cell) => IsBare(cell)
        && (IsBasic(cell) || TypeOf(cell) is WhiteEgg or Cookie or Cheese or CaramelCookies);

    public static bool IsCanPutTeaCup(HexCell cell) => IsBare(cell);

    /// <summary>Exchanges the materials of two places, with all their values. Returns whether the first place had one.</summary>
    /// <param name="resetPosition">Whether both materials are moved to their new places, and not just assigned to them.</param>
    public static bool SwapSprite(HexCell currentCell, HexCell preCell, bool resetPosition)
    {
        bool held = currentCell.GetCellType(0) != 0;
        var current = currentCell.kuaiChild;
        var previous = preCell.kuaiChild;
        Give(currentCell, previous, resetPosition);
        Give(preCell, current, resetPosition);
        return held;
    }

    internal static MaterialEnum TypeOf(HexCell cell) => (MaterialEnum)cell.GetCellType(0);

    internal static bool IsBasic(HexCell cell) => IsBasic(TypeOf(cell));

    /// <summary>Whether a material is one of the three that drinks are made of.</summary>
    internal static bool IsBasic(MaterialEnum type) => type is MaterialEnum.Zodizi or Water or Milk;

    internal static bool IsUniversal(HexCell cell) => IsUniversal(TypeOf(cell));

    public static bool IsUniversal(MaterialEnum type) => type is Universal or ZodiziUniversal or WaterUniversal or MilkUniversal;

    /// <summary>The only material that a coloured universal stands for.</summary>
    internal static MaterialEnum ColourOf(MaterialEnum universal) => universal switch
    {
        ZodiziUniversal => MaterialEnum.Zodizi,
        WaterUniversal => Water,
        MilkUniversal => Milk,
        _ => None,
    };

    /// <summary>Whether a universal can stand for a material.</summary>
    internal static bool StandsFor(MaterialEnum universal, MaterialEnum type) =>
        universal == Universal || (type != None && ColourOf(universal) == type);

    private static bool IsBare(HexCell cell) => cell.GetCellEffectType() == 0;

    private static void Give(HexCell cell, ICellView? view, bool resetPosition)
    {
        cell.SetCellChild(view);
        if (view is not Component shown)
            return;

        shown.Object.SetParent(cell.Object, keepPlace: true);
        if (resetPosition)
            shown.Object.LocalPosition = default;
    }
}
