using System.Globalization;
using Engine;
using GameScene;
using KVX;

// Lays the level's board: its places, the materials at the beginning, and the ones that the steps bring.
public sealed partial class HexGrid
{
    private const string GroupsMark = "NB$";

    /// <summary>How many materials a step brings.</summary>
    [NotASetting]
    public int NextStepAddCellCount { get; set; } = 8;

    /// <summary>A switch of the developers' panel. Nothing asks for it.</summary>
    [NotASetting]
    public bool userAddCellOptimization { get; set; }

    /// <summary>The types from which the steps' materials are drawn, see <see cref="LevelMapData.tilesWeight"/>.</summary>
    [NotASetting]
    public string OriginalAddNewCellTypes { get; private set; } = "";

    /// <summary>Their levels, see <see cref="LevelMapData.levelsWeight"/>.</summary>
    [NotASetting]
    public string OriginalAddNewCellLevels { get; private set; } = "";

    /// <summary>The materials for the coming steps.</summary>
    [NotASetting]
    public List<CellInfo> AddNewCellList { get; } = [];

    /// <summary>What the next step brings besides them.</summary>
    [NotASetting]
    public List<EffectCellInfo> AddNewEffectCellList { get; } = [];

    /// <summary>The materials that the next step brings. The player sees them beforehand.</summary>
    [NotASetting]
    public List<EffectCellInfo> nextStepAddMaterials { get; } = [];

    /// <summary>How often pieces of fixed types come, see <see cref="LevelMapData.EffectAddCellCount"/>.</summary>
    [NotASetting]
    public List<MapAddCellInfo> mapAddCellInfos { get; private set; } = [];

    /// <summary>How often drawn materials come under a cover, see <see cref="LevelMapData.EffectAddCellCount"/>.</summary>
    [NotASetting]
    public List<MapAddCellAdditionalInfo> mapAddCellAdditionalInfos { get; private set; } = [];

    /// <summary>The groups of materials that a challenge's file prescribes, one for each step.</summary>
    [NotASetting]
    public List<List<EffectCellInfo>> nextStepAddMaterialsList { get; } = [];

    /// <summary>Which group of a challenge comes next, from 0.</summary>
    [NotASetting]
    public int AddNewIndex { get; set; }

    /// <summary>Whether the steps bring the groups that the level's file prescribes, not materials drawn at random.</summary>
    [NotASetting]
    public bool isChallenge { get; private set; }

    /// <summary>Lays the level's board, or the saved one when the player continues a level.</summary>
    public void InitCells() => LayLevel(ReadLevel(Level.Number));

    private void LayLevel(LevelMapData data)
    {
        var places = LoadLevelInfo(data);
        LoadMapInfo(Level.Left?.gridMaps ?? places);
    }

    private LevelMapData ReadLevel(int mapLevel) => ObjectJson.Read<LevelMapData>(ReadMap(Level.Type, mapLevel))
        ?? throw new InvalidDataException($"Level {mapLevel} has no board");

    private static string ReadMap(GameTypeEnum type, int level) => type switch
    {
        GameTypeEnum.UnlockZodiziLevel => ResourceManager.LoadZodiziMap(level),
        GameTypeEnum.ChallengeLevel => ResourceManager.LoadMasterMap(level),
        GameTypeEnum.GameAdvancedLevel => ResourceManager.LoadGameAdvancedMap(level),
        GameTypeEnum.GameMatchLevel => ResourceManager.LoadGameMatchMap(level),
        _ => ResourceManager.LoadLevelMapText(level),
    };

    public List<MapInfo> LoadLevelInfo(int mapLevel) => LoadLevelInfo(ReadLevel(mapLevel));

    /// <summary>
    /// Prepares the look and the materials of the steps as a level's file has them. Returns the places, which <see cref="LoadMapInfo"/>
    /// lays.
    /// </summary>
    public List<MapInfo> LoadLevelInfo(LevelMapData data)
    {
        if (data.mapType > 0 && !IsPlain)
            ShowLook(data.mapType);

        mapAddCellInfos = [];
        mapAddCellAdditionalInfos = [];

        // A text that is no longer than the mark can't hold groups. It gives the weights for drawing, as in usual levels.
        string weights = data.tilesWeight ?? "";
        bool mayHoldGroups = weights.Length > GroupsMark.Length;
        if (mayHoldGroups)
            isChallenge = weights.StartsWith(GroupsMark, StringComparison.Ordinal);

        if (mayHoldGroups && isChallenge)
            LoadChallengeAddNewInfo(data);
        else
            LoadNormalAddNewInfo(data);

        return Rule.GetMapInfo(data);
    }

    private void ShowLook(int mapType)
    {
        foreach (string part in (string[])["B", "F"])
        {
            if (World.Find("BG/BottomBG" + part)?.Get<Sprite>() is { } sprite)
                sprite.Picture = PlayGameFactory.GetAssetFactory()
                    .LoadSpriteResource(PlayGameResourceAsset.BGSpritePath, $"GridBG{part}{mapType}");
        }

        var (background, board) = mapType switch { 1 => (P1GridBG, P1Grid), 2 => (P2GridBG, P2Grid), _ => default };
        World.Find("GameArae/GridBG")?.LocalPosition = background;
        LookShift += board - Object.LocalPosition;
        Object.LocalPosition = board;
    }

    public void LoadNormalAddNewInfo(LevelMapData data)
    {
        NextStepAddCellCount = int.Parse(data.nextStepAddCellCount ?? "0", CultureInfo.InvariantCulture);
        OriginalAddNewCellTypes = data.tilesWeight ?? "";
        OriginalAddNewCellLevels = data.levelsWeight ?? "";

        if (Level.Left is { } left)
        {
            mapAddCellInfos = left.mapAddCellInfos.ConvertAll(Copy);
            mapAddCellAdditionalInfos = left.mapAddCellAdditionalInfos.ConvertAll(Copy);
            KeepWeights(left);
            return;
        }

        if (data.EffectAddCellCount is null or "" or "null")
            return;

        string[] rates = data.EffectAddCellCount.Split('#');
        mapAddCellInfos.AddRange(Items(rates[0]).Select(Rule.GetMapAddCellInfo));
        if (rates.Length > 1)
            mapAddCellAdditionalInfos.AddRange(Items(rates[1]).Select(Rule.GetMapAddCellAdditionalInfo));

        static string[] Items(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>The level's file may be another one by now.</summary>
    private void KeepWeights(Map left)
    {
        if (left.tilesWeight.Length == 0)
            return;

        NextStepAddCellCount = left.nextStepAddCellCount;
        OriginalAddNewCellTypes = left.tilesWeight;
        OriginalAddNewCellLevels = left.levelsWeight;
    }

    public void LoadChallengeAddNewInfo(LevelMapData data)
    {
        AddNewIndex = Level.Left?.addIndex ?? 0;
        nextStepAddMaterialsList.Clear();
        nextStepAddMaterialsList.AddRange(data.tilesWeight![GroupsMark.Length..].Split('#').Select(Rule.ReadGroup));
    }

    /// <summary>Lays the board anew.</summary>
    public void LoadMapInfo(List<MapInfo>? places)
    {
        if (places == null)
            return;

        int tappedInLesson = IsPlain ? -1 : Guides.GetLastClickCellIndex();
        for (int index = 0; index < places.Count; index++)
        {
            if (places[index].map == 0)
                DeleteHexCellMap(index);
            else
                Fill(index, places[index], isAnimated: index != tappedInLesson);
        }
    }

    private void Fill(int index, MapInfo place, bool isAnimated)
    {
        AddHexCellMap(index);
        var cell = cells[index];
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

    /// <summary>Turns a hole into a place.</summary>
    public void AddHexCellMap(int index)
    {
        if (HexCellMapBG[index].Alive() is { ActiveSelf: true } hole)
            hole.DestroyNow();
        else if (HexCellMapBG[index] != null)
            return;

        HexCellMapBG[index] = null;
        HexCellCommonMethod.SetCellActive(cells[index], true);
    }

    /// <summary>Turns a place into a hole.</summary>
    public void DeleteHexCellMap(int index)
    {
        if (HexCellMapBG[index].Alive() != null)
            return;

        if (HexCellMapBGPrefab?.Clone(GridBG) is { } hole)
        {
            hole.Position = cells[index].Place;
            HexCellMapBG[index] = hole;
        }

        HexCellCommonMethod.SetCellActive(cells[index], false);
    }
}
