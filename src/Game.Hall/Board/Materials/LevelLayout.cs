using Engine;
using KVX;

namespace GameScene;

/// <summary>
/// Lays the board of a level, as its file has it or as it was saved, and describes it for the archive. A lesson lays a new board for some
/// of its steps.
/// </summary>
internal sealed class LevelLayout(HexGrid grid)
{
    private static GuideController Guides => GuideController.Instance;

    private IBoardLevel Level => grid.Level;

    /// <summary>How far the board is moved from its usual position, as the look of the map asks.</summary>
    public System.Numerics.Vector3 LookShift { get; private set; }

    public static LevelMapData ReadLevel(GameTypeEnum type, int level) => ObjectJson.Read<LevelMapData>(ReadMap(type, level))
        ?? throw new InvalidDataException($"Level {level} has no board");

    private static string ReadMap(GameTypeEnum type, int level) => type switch
    {
        GameTypeEnum.UnlockZodiziLevel => ResourceManager.LoadZodiziMap(level),
        GameTypeEnum.ChallengeLevel => ResourceManager.LoadMasterMap(level),
        GameTypeEnum.GameAdvancedLevel => ResourceManager.LoadGameAdvancedMap(level),
        GameTypeEnum.GameMatchLevel => ResourceManager.LoadGameMatchMap(level),
        _ => ResourceManager.LoadLevelMapText(level),
    };

    /// <summary>Lays the level's board, or the saved one when the player continues a level.</summary>
    public void Lay(LevelMapData data)
    {
        var places = LoadLevelInfo(data);
        LoadMapInfo(Level.Left?.gridMaps ?? places);
    }

    /// <summary>
    /// Prepares the look and the materials of the steps as a level's file has them. Returns the places, which <see cref="LoadMapInfo"/>
    /// lays.
    /// </summary>
    public List<MapInfo> LoadLevelInfo(LevelMapData data)
    {
        if (data.mapType > 0 && !grid.IsPlain)
            ShowLook(data.mapType);

        grid.Coming.Read(data);
        return Rule.GetMapInfo(data);
    }

    private void ShowLook(int mapType)
    {
        foreach (string part in (string[])["B", "F"])
        {
            if (grid.World.Find("BG/BottomBG" + part)?.Get<Sprite>() is { } sprite)
                sprite.Picture = PlayGameFactory.GetAssetFactory()
                    .LoadSpriteResource(PlayGameResourceAsset.BGSpritePath, $"GridBG{part}{mapType}");
        }

        var (background, board) = mapType switch
        {
            1 => (HexGrid.P1GridBG, HexGrid.P1Grid),
            2 => (HexGrid.P2GridBG, HexGrid.P2Grid),
            _ => default,
        };
        grid.World.Find("GameArae/GridBG")?.LocalPosition = background;
        LookShift += board - grid.Object.LocalPosition;
        grid.Object.LocalPosition = board;
    }

    /// <summary>Lays the board anew.</summary>
    public void LoadMapInfo(List<MapInfo>? places)
    {
        if (places == null)
            return;

        int tappedInLesson = grid.IsPlain ? -1 : Guides.GetLastClickCellIndex();
        for (int index = 0; index < places.Count; index++)
        {
            if (places[index].map == 0)
                TurnIntoHole(index);
            else
                Fill(index, places[index], isAnimated: index != tappedInLesson);
        }
    }

    private void Fill(int index, MapInfo place, bool isAnimated)
    {
        TurnIntoPlace(index);
        var cell = grid.cells[index];
        cell.RemoveAll();
        cell.InitCellMapEffect(place.mapEffect, place.mapEffectLevel);
        cell.SetCellMapEffectCell(place.mapEffectTile);
        cell.SetCellMapEffectCellLevel(place.mapEffectTileLevel);
        cell.SetCellMapEffectCellEffect(place.mapEffectTileEffect);
        cell.SetCellMapEffectCellEffectLevel(place.mapEffectTileEffectLevel);
        cell.SetCellMapExtraInfo(place.mapEffectExtraInfo);

        if (isAnimated)
            cell.InitCell(place.tile, place.tileLevel, place.effect, place.effectLevel);
        else
        {
            cell.SetCellType(place.tile);
            cell.SetCellLevel(place.tileLevel);
            cell.SetCellEffectType(place.effect);
            cell.SetCellEffectLevel(place.effectLevel);
        }

        cell.SetCellExtraInfo(place.extraInfo);
    }

    public void TurnIntoPlace(int index)
    {
        if (grid.HexCellMapBG[index].Alive() is { ActiveSelf: true } hole)
            hole.DestroyNow();
        else if (grid.HexCellMapBG[index] != null)
            return;

        grid.HexCellMapBG[index] = null;
        HexCellCommonMethod.SetCellActive(grid.cells[index], true);
    }

    public void TurnIntoHole(int index)
    {
        if (grid.HexCellMapBG[index].Alive() != null)
            return;

        if (grid.HexCellMapBGPrefab?.Clone(grid.GridBG) is { } hole)
        {
            hole.Position = grid.cells[index].Place;
            grid.HexCellMapBG[index] = hole;
        }

        HexCellCommonMethod.SetCellActive(grid.cells[index], false);
    }

    /// <summary>A copy of the board for the archive. As it is a copy, it can be written while the game goes on.</summary>
    public Map GetMapArchiving()
    {
        var archive = grid.Coming.Describe();
        archive.gridMaps = [.. grid.cells.Select(Describe)];
        return archive;
    }

    private static MapInfo Describe(HexCell cell) => new()
    {
        map = cell.IsOnMap ? 1 : 0,
        mapEffect = cell.GetCellMapEffect(),
        mapEffectLevel = cell.GetCellMapEffectLevel(),
        tile = cell.GetCellType(0),
        tileLevel = cell.GetCellLevel(0),
        effect = cell.GetCellEffectType(),
        effectLevel = cell.GetCellEffectfLevel(),
        mapEffectTile = cell.GetCellMapEffectCell(),
        mapEffectTileLevel = cell.GetCellMapEffectCellLevel(),
        mapEffectTileEffect = cell.GetCellMapEffectCellEffect(),
        mapEffectTileEffectLevel = cell.GetCellMapEffectCellEffectLevel(),
        mapEffectExtraInfo = cell.GetCellMapExtraInfo(),
        extraInfo = cell.GetCellExtraInfo(),
    };
}
