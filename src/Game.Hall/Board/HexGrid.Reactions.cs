using System.Collections;
using Engine;
using GameScene;
using static GameScene.MapNegativeEffectEnum;
using static GameScene.MaterialEnum;

// How materials act in each step, before and after the new ones come, and how covers react to a composition beside them.
public sealed partial class HexGrid
{
    private const float ReactionTime = 0.8f, RaisedTime = 0.6f;
    private const int CaramelPower = 3, IceCubeLevel = 3, MilkFoamLevel = 5, TeaForLevel = 3, LastBasicMaterial = 4, LastMaterial = 999;

    private static readonly MaterialEnum[] actingMaterials = [Bomb, BombA, IceCube, Tea, StorageBoxFull];
    private static readonly MapNegativeEffectEnum[] turningPlaces = [Steaming, BridgeShow, BridgeHide];
    private static readonly MapNegativeEffectEnum[] sendingPlaces =
        [UpgrateFountain, MapNegativeEffectEnum.StorageBox, StorageBoxB, SplitMaterial, RoundSplitMaterial];

    // What bombs raise in this step, and how many of them are still exploding.
    private readonly List<HexCell> blasted = [];
    private int blasts;

    private static int[][] Rounds => [round1, round2, round3, round4, round5];

    /// <summary>Lets materials and places act in a step, before the new materials come.</summary>
    /// <param name="isAddNewCell">Whether new materials will come, as the move has composed nothing.</param>
    public IEnumerator UpdateCells4MoveStepBeforAddAsync(bool isAddNewCell)
    {
        var changed = new List<HexCell>();
        foreach (var material in actingMaterials)
        {
            var found = GetAndUpdateCells4Clear(cells, material, isUpdateBySelf: true);
            NoteAsChanged(found);
            if (material == StorageBoxFull && found.Count > 0)
                yield return Wait.Seconds(ReactionTime);
        }

        if (isAddNewCell)
            GetAndUpdateCells4Clear(cells, CaramelCookies, isUpdateBySelf: true);

        foreach (var effect in turningPlaces)
            GetAndUpdateMapEffectCells4Clear(cells, effect, startDoing: true);

        foreach (var effect in sendingPlaces)
        {
            var found = GetAndUpdateMapEffectCells4Clear(cells, effect, startDoing: true);
            NoteAsChanged(found);
            if (found.Count > 0)
                yield return Wait.Seconds(ReactionTime);
        }

        var blown = GetAndUpdateCells4Fan(cells, out float fanTime);
        NoteAsChanged(blown);
        if (blown.Count > 0)
            yield return Wait.Seconds(fanTime);

        yield return ClearMatchesAsync(changed, 0);

        void NoteAsChanged(List<HexCell> found) => changed.AddRange(HexGridCommonMethod.AddCellsNoRepeat(found, changed, null));
    }

    /// <summary>
    /// Lets the materials of one type act, or react to a composition beside them. Returns the places that may compose now.
    /// </summary>
    /// <param name="isUpdateBySelf">For bombs and caramel: whether the step lets them act, or a composition beside them.</param>
    public List<HexCell> GetAndUpdateCells4Clear(List<HexCell>? cellList, MaterialEnum type, bool isUpdateBySelf)
    {
        var changed = new List<HexCell>();
        bool isCrumbling = false;
        foreach (var cell in cellList ?? [])
        {
            if (HexCellCommonMethod.TypeOf(cell) != type || !MapEffectCommonMethod.IsCanUpdateCell4Clear(cell))
                continue;

            int level = cell.GetCellLevel(0);
            bool isBare = cell.GetCellEffectType() == 0;
            switch (type)
            {
                case Bomb when level != 0:
                    cell.SetCellLevel(level - 1);
                    changed.Add(cell);
                    break;
                case Bomb:
                    Explode(cell);
                    break;
                case BombA when isUpdateBySelf:
                    CountDown(cell);
                    break;
                case BombA when isBare:
                    cell.RemoveAll();
                    break;
                case IceCube:
                    if (level > 0)
                        cell.SetCellLevel(level - 1);

                    SetEffect(cell, NegativeEffectEnum.IceCubeAround);
                    break;
                case MilkFoam when level >= 1 && isBare:
                    cell.SetCellLevel(level - 1);
                    break;
                case Tea:
                    Drink(cell, cellList!);
                    break;
                case StorageBoxFull when level != 0:
                    cell.SetCellLevel(level - 1);
                    break;
                case StorageBoxFull:
                    changed.AddRange(GetUpdateCellsIfStartStorageBoxFull(cell));
                    break;
                case CaramelCookies when isBare:
                    ChangeCaramel(cell, level, isUpdateBySelf);
                    break;
                case Cookie when isBare:
                    cell.RemoveMaterial();
                    cell.ClearMaterialEffectAnimate((int)Cookie);
                    isCrumbling = true;
                    break;
            }
        }

        if (isCrumbling)
            PlaySound(SoundAudioEnum.Material_CookieDestrorySound, isAlone: true);

        return changed;
    }

    private void Explode(HexCell bomb)
    {
        var near = Beside(bomb);
        float time = bomb.StartBomb(near);
        blasted.AddRange(HexGridCommonMethod.AddCellsNoRepeat(near, blasted, null));
        blasts++;
        Begin(Blast());

        IEnumerator Blast()
        {
            yield return StartBombByPetSkillAsync(near, bomb, time);
            blasts--;
        }
    }

    /// <summary>When this kind of bomb explodes, it leaves a hole in the board.</summary>
    private void CountDown(HexCell bomb)
    {
        int level = bomb.GetCellLevel(0);
        if (level != 0)
        {
            bomb.SetCellLevel(level - 1);
            return;
        }

        bomb.RemoveAll();
        DeleteHexCellMap(bomb.Index);
    }

    /// <summary>Spreads a cover to the materials beside a place. Only ice does that.</summary>
    public void SetEffect(HexCell cell, NegativeEffectEnum effect)
    {
        if (effect != NegativeEffectEnum.IceCubeAround)
            return;

        foreach (var near in Beside(cell))
            if (near.GetCellEffectType() == 0)
                near.SetCellEffectType((int)effect);
    }

    /// <summary>The neighbours of a place on which materials lie.</summary>
    private List<HexCell> Beside(HexCell cell) =>
        HexGridCommonMethod.GetAroundCells(cells, cell.coordinates.x, cell.coordinates.y, isAll: false, isBlock: false);

    private static void Drink(HexCell tea, List<HexCell> from)
    {
        foreach (var water in from)
        {
            // The tea's level says how many levels of water it still takes in.
            int thirst = tea.GetCellLevel(0);
            if (thirst < 1)
                return;
            if (HexCellCommonMethod.TypeOf(water) != Water || !HexCellCommonMethod.IsCanPutTeaCup(water))
                continue;

            tea.SetCellLevel(Math.Max(0, thirst - water.GetCellLevel(0)));
            water.RemoveMaterial();
        }
    }

    /// <summary>
    /// Opens a full storage box: its materials go to free places, the highest levels first. Returns these places. As long as there is no
    /// free place at all, the box stays shut and keeps what is in it.
    /// </summary>
    public List<HexCell> GetUpdateCellsIfStartStorageBoxFull(HexCell cell)
    {
        if (cell.GetCellExtraInfo().Length == 0)
            return [];

        var stored = StoredMaterials.Read(cell.GetCellExtraInfo());
        var filled = Release(stored);
        if (stored.Count > 0 && filled.Count == 0)
            return [];

        cell.SetCellExtraInfo("");
        cell.RemoveCellMapEffect();
        cell.RemoveMaterial();
        return filled;
    }

    /// <summary>A step without a composition hardens caramel. One beside it softens it again, and the next one takes it away.</summary>
    private void ChangeCaramel(HexCell cookie, int level, bool isGrowing)
    {
        if (isGrowing)
            cookie.SetCellLevel(Math.Min(1, level + 1));
        else if (level != 0)
            cookie.SetCellLevel(level - 1);
        else
        {
            cookie.RemoveMaterial();
            EatCaramel(cookie);
        }
    }

    private void EatCaramel(HexCell cookie)
    {
        cookie.SetCellExtraInfo(null);
        Cats.UpdatePower(Cats.GetPower() + CaramelPower, default, isProperty: false);
    }

    /// <summary>Lays a special material that the drink needs, if the board has none.</summary>
    public void AddEffectIfZodiziNeeded()
    {
        foreach (int needed in Level.NeededMaterials)
        {
            if (needed is <= LastBasicMaterial or > LastMaterial || cells.Exists(cell => cell.GetCellType(0) == needed))
                continue;

            switch ((MaterialEnum)needed)
            {
                case IceCube:
                    AddIceCube(Rounds);
                    break;
                case MilkFoam:
                    AddMilkFoam(Rounds);
                    break;
                case Tea:
                    LayAnywhere(Tea, TeaForLevel * Level.DrinkLevel);
                    break;
            }
        }
    }

    /// <param name="rings">The places to try, in this order.</param>
    public void AddIceCube(int[][] rings) => FirstEmpty(rings, _ => true)?.InitCell((int)IceCube, IceCubeLevel, 0, 0);

    /// <inheritdoc cref="AddIceCube"/>
    public void AddMilkFoam(int[][] rings)
    {
        if (FirstEmpty(rings, cell => Around(cell).Count > 2) is { } place)
            place.InitCell((int)MilkFoam, MilkFoamLevel, 0, 0);
        else
            LayAnywhere(MilkFoam, MilkFoamLevel);
    }

    private HexCell? FirstEmpty(int[][] rings, Predicate<HexCell> suits) => rings.SelectMany(ring => ring).Select(place => cells[place])
        .FirstOrDefault(cell => HexGridCommonMethod.IsEmpty(cells, cell.coordinates.x, cell.coordinates.y) && suits(cell));

    /// <summary>All neighbours of a place, also the empty ones.</summary>
    private List<HexCell> Around(HexCell cell) =>
        HexGridCommonMethod.GetAroundCells(cells, cell.coordinates.x, cell.coordinates.y, isAll: true, isBlock: false);

    private void LayAnywhere(MaterialEnum material, int level) => DrawAnyFree(isCovered: true)?.InitCell((int)material, level, 0, 0);

    /// <summary>No material acts after the new ones have come. This only ends the lock that they have set.</summary>
    public IEnumerator UpdateCells4MoveStepAfterAddAsync(bool isAddNewCell) => ClearMatchesAsync([], 0);

    /// <summary>Composes what bombs have raised, as three alike never stay side by side.</summary>
    private IEnumerator ComposeBlastedAsync()
    {
        if (blasted.Count == 0)
            yield break;

        yield return Wait.Until(() => blasts == 0);

        List<HexCell> raised = [.. blasted];
        blasted.Clear();
        if (!raised.Exists(cell => cell.IsReadyToCompose()))
            yield break;

        // Or the player would see only what has come of it.
        yield return Wait.Seconds(RaisedTime);
        yield return ClearMatchesAsync(raised, 0);
    }

    /// <summary>
    /// Lets the covers of one kind react to a composition beside them, which takes a layer off. Returns the places that may compose now.
    /// </summary>
    public List<HexCell> GetAndUpdateCellEffectCells4Clear(List<HexCell> cellList, NegativeEffectEnum effect)
    {
        var covered = cellList.FindAll(cell => cell.GetCellEffectType() == (int)effect);
        if (effect == NegativeEffectEnum.ClearSame)
            return [.. covered.DistinctBy(cell => (cell.GetCellType(0), cell.GetCellLevel(0)))];
        if (effect is not (NegativeEffectEnum.IceCubeAround or NegativeEffectEnum.TeaAround or NegativeEffectEnum.EggSkin))
            return [];

        var freed = new List<HexCell>();
        foreach (var cell in covered)
        {
            bool isFree = Uncover(cell);
            if (isFree)
                freed.Add(cell);
        }

        if (covered.Count > 0)
            PlaySound(SoundAudioEnum.MaterialDebuff_EggSkinReduceSound, isAlone: true);

        return freed;
    }

    /// <summary>Takes one layer off the cover of a material. Returns whether it was the last.</summary>
    private static bool Uncover(HexCell cell)
    {
        int layers = cell.GetCellEffectfLevel();
        if (layers >= 1)
        {
            cell.SetCellEffectLevel(layers - 1);
            return false;
        }

        RemoveCover(cell);
        return true;
    }

    private static void RemoveCover(HexCell cell)
    {
        cell.RemoveCellEffectLevel();
        cell.RemoveCellEffect();
    }
}
