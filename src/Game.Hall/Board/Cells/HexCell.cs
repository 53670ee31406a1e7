using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>
/// A place of the board. The values of its material are kept by the material's view, which moves with it. A cell without a scene object is
/// plain: searches work on copies of such cells, and whole boards can be played on them.
/// </summary>
public sealed partial class HexCell : Component
{
    private const int None = -1;

    private HexGrid? grid;

    [NotASetting]
    public HexCoordinates coordinates { get; set; }

    /// <summary>The colour of this place's part of the board's floor.</summary>
    [NotASetting]
    public Vector4 color { get; set; } = Vector4.One;

    [NotASetting]
    public bool isSelected { get; set; }

    /// <summary>The materials that are being composed here, this place's own first.</summary>
    [NotASetting]
    public List<HexCell> matchingTilesAll { get; set; } = [];

    /// <summary>Whether the material here comes from a composition and may compose once more.</summary>
    [NotASetting]
    public bool isContinuity { get; set; }

    /// <summary>Whether the player's present move has composed something here. Then it brings no new materials.</summary>
    [NotASetting]
    public bool isComposed4Swap { get; set; }

    /// <summary>The type that a running search assumes here, or -1.</summary>
    [NotASetting]
    public int lieType { get; set; } = None;

    [NotASetting]
    public int lieLevel { get; set; } = None;

    /// <summary>The type that a running search assumes here, or -1. Only calls that pass 1 as <c>Inquire</c> see it.</summary>
    [NotASetting]
    public int lieTypeOfInquire { get; set; } = None;

    [NotASetting]
    public int lieLevelOfInquire { get; set; } = None;

    /// <summary>The template of a material's view.</summary>
    public SceneObject? kuaiPrefab { get; set; }

    /// <summary>The view of the material here, which also keeps its values.</summary>
    [NotASetting]
    public ICellView? kuaiChild { get; set; }

    /// <summary>Whether a composition is under way here.</summary>
    [NotASetting]
    public bool isHoldOn4Clear { get; set; }

    /// <summary>Keeps the place free for a material that is on its way here.</summary>
    [NotASetting]
    public bool isHoldOn4Move { get; set; }

    /// <summary>Whether the player's present move leads here.</summary>
    [NotASetting]
    public bool isSwap { get; set; }

    /// <summary>The places that compositions here have freed. They are checked for new compositions afterwards.</summary>
    [NotASetting]
    public List<HexCell> needClearEffectCells { get; } = [];

    [NotASetting]
    public HexGrid Grid
    {
        get => grid ??= HexGrid.Instance;
        set => grid = value;
    }

    internal int Index => HexGridCommonMethod.GetIndex(coordinates.x, coordinates.y);

    /// <summary>False for a hole of the board.</summary>
    internal bool IsOnMap { get; private set; } = true;

    internal Vector3 LocalPlace => Object?.LocalPosition ?? coordinates.ToPosition(HexGrid.cellZ);

    /// <summary>The place's position in the world.</summary>
    internal Vector3 Place => Object?.Position ?? LocalPlace;

    protected override void Created() => InitCell(0, 0, 0, 0);

    protected override void Enabled()
    {
        GameCanvasController.OnEnterGameEventHandler += OnEnterGame;
        GameCanvasController.OnExistGameEventHandler += OnReturnGame;
    }

    protected override void Disabled()
    {
        GameCanvasController.OnEnterGameEventHandler -= OnEnterGame;
        GameCanvasController.OnExistGameEventHandler -= OnReturnGame;
    }

    /// <summary>Lays a material here, or with type 0 none.</summary>
    /// <param name="from">The position in the world from which it comes flying. By default it drops from close above.</param>
    public void InitCell(int type, int level, int effect, int effectLevel, Vector3 from = default)
    {
        ShowView().initk(type, level, effect, effectLevel, isNew: false, from);
        ShowOnLayer();
    }

    private ICellView ShowView()
    {
        if (kuaiChild is null or IMortal { IsDestroyed: true })
            SetCellChild(kuaiPrefab?.Clone(Object).Get<ICellView>() ?? new PlainCellView());
        if (kuaiChild is Component shown)
            shown.Object.LocalPosition = default;

        return kuaiChild!;
    }

    /// <summary>Only the material: what else belongs to the place, such as its ground, lies behind on a layer of its own.</summary>
    private void ShowOnLayer()
    {
        if (kuaiChild is Component shown)
            KVX.VantorFunction.ResetAllLayer(shown.Object, Object.Layer);
    }

    /// <summary>Lays a material that arrives from the position of another place.</summary>
    public void InitCellWithMapEffect(Vector3 fromPosition, int mapEffect, int type, int level, int effect, int effectLevel)
    {
        ShowView().InitCellWithMapEffect(fromPosition, mapEffect, type, level, effect, effectLevel);
        ShowOnLayer();
    }

    /// <param name="isCleaerEffect">Whether to remove the cover too.</param>
    public void ClearCell(bool isCleaerEffect, bool isClearMapEffect)
    {
        if (isCleaerEffect)
            InitCell(0, 0, 0, 0);
        else
            InitCell(0, 0, GetCellEffectType(), GetCellEffectfLevel());

        if (isClearMapEffect)
            RemoveCellMapEffect();

        lieType = None;
        lieLevel = None;
        isHoldOn4Clear = false;
        isHoldOn4Move = false;
    }

    /// <summary>Removes the material with its cover. The place keeps its own effect.</summary>
    public void RemoveMaterial() => ClearCell(isCleaerEffect: true, isClearMapEffect: false);

    /// <summary>Removes the material with its cover, and the effect of the place.</summary>
    public void RemoveAll() => ClearCell(isCleaerEffect: true, isClearMapEffect: true);

    /// <summary>The number of the material that lies here, or 0.</summary>
    internal int Type => GetCellType(0);

    /// <summary>The level of the material that lies here, or 0.</summary>
    internal int Level => GetCellLevel(0);

    /// <param name="Inquire">1 for a search, which may assume another type here.</param>
    public int GetCellType(int Inquire)
    {
        if (Inquire == 1 && lieTypeOfInquire >= 0)
            return lieTypeOfInquire;

        return lieType >= 0 ? lieType : kuaiChild?.Content.Type ?? 0;
    }

    /// <inheritdoc cref="GetCellType"/>
    public int GetCellLevel(int Inquire)
    {
        if (Inquire == 1 && lieLevelOfInquire >= 0)
            return lieLevelOfInquire;

        return lieLevel >= 0 ? lieLevel : kuaiChild?.Content.Level ?? 0;
    }

    public void SetCellType(int type) => kuaiChild?.SetCellType(type, isAnimated: false, from: default);

    public void SetCellLevel(int level) => kuaiChild?.SetCellLevel(Math.Min(level, CellContent.HighestLevel));

    public int GetCellEffectType() => kuaiChild?.Content.Effect ?? 0;

    public void SetCellEffectType(int effect) => kuaiChild?.SetCellDebuff(effect);

    public void RemoveCellEffect() => kuaiChild?.DelCellDebuff();

    public int GetCellEffectfLevel() => kuaiChild?.Content.EffectLevel ?? 0;

    public void SetCellEffectLevel(int level) => kuaiChild?.SetCellDebuffLevel(level);

    public void RemoveCellEffectLevel() => kuaiChild?.DelCellDebuffLevel();

    public string GetCellExtraInfo() => kuaiChild?.Content.ExtraInfo ?? "";

    public void SetCellExtraInfo(string? info) => kuaiChild?.Content.ExtraInfo = info ?? "";

    public bool IsPlaying() => kuaiChild?.Content.IsPlaying ?? false;

    public void SetPlayState(bool isPlay) => kuaiChild?.Content.IsPlaying = isPlay;

    public ICellView? GetCellChild() => kuaiChild;

    public void SetCellChild(ICellView? k)
    {
        kuaiChild = k;
        k?.Cell = this;
    }

    /// <summary>Whether taps on this place are blocked because it takes part in a composition.</summary>
    public bool IsHoldOn4Clear() => isHoldOn4Clear || isContinuity;

    public bool IsHoldOn4Move() => isHoldOn4Move;

    internal void SetOnMap(bool isOnMap)
    {
        IsOnMap = isOnMap;
        if (Object != null)
            GameUtility.SetGameObjectActive(Object, isOnMap);
    }

    internal HexCell CopyPlain()
    {
        var copy = new HexCell
        {
            coordinates = coordinates, IsOnMap = IsOnMap, grid = grid, isHoldOn4Move = isHoldOn4Move,
            lieType = lieType, lieLevel = lieLevel,
        };
        copy.SetCellChild(new PlainCellView());
        if (kuaiChild != null)
            copy.kuaiChild!.Content.TakeOver(kuaiChild.Content);

        return copy;
    }
}
