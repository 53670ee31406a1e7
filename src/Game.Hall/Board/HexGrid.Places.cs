/*
 * Makes the effects of places count down, pour, split, store and vanish.
 * GetAndUpdateMapEffectCells4Clear picks the cells that carry the requested effect and hands each
 * to Act, which chooses by effect, countdown and whether the step or a neighbouring event called
 * it. Pouring, splitting and opening a box draw random free places through DrawFree, and the
 * filled places go back to the caller, which may compose them. Storage boxes keep their contents
 * as text in the cell's extra info, written and read by StoredMaterials. The state lives in the
 * cells, so the order of reading and writing them matters.
 */
using GameScene;
using static GameScene.MapNegativeEffectEnum;

// The effects of places: what they do in each step, and when something happens beside them.
public sealed partial class HexGrid
{
    /// <summary>
    /// Counters that restart at 1 act on every Nth call: steaming goes 3, 2, 1 and then back to 3.
    /// Counters that run down to 0, those of Fountain and RoundSplitMaterial, need N calls to get
    /// there and act on a later one.
    /// </summary>
    private const int SteamingTurns = 3, FountainTurns = 3, UpgradingTurns = 5, BridgeTurns = 3, GapTurns = 4, SplittingTurns = 4;
    private const int FountainCount = 5, SplitCount = 4, RoundSplitCount = 2, BoxCount = 3;

    /// <summary>Lets the places that have a certain effect act. Returns the places where new materials lie.</summary>
    /// <param name="startDoing">Whether the step itself lets the places act, and not something that happened beside them.</param>
    public List<HexCell> GetAndUpdateMapEffectCells4Clear(List<HexCell>? cellList, MapNegativeEffectEnum effect, bool startDoing)
    {
        var changed = new List<HexCell>();
        // The effect is read when the loop reaches a cell, so what earlier cells changed in this
        // pass already counts.
        foreach (var cell in cellList ?? [])
            if (effect != None && cell.GetCellMapEffect() == (int)effect)
                changed.AddRange(Act(cell, effect, startDoing));

        return changed;
    }

    /// <summary>
    /// The cases are tried from top to bottom, and a cell that no guard accepts ends in the default
    /// and does nothing. The case for !isTurn must stay above the two for left == 0, or an event
    /// beside a fountain would make it pour.
    /// </summary>
    private List<HexCell> Act(HexCell cell, MapNegativeEffectEnum effect, bool isTurn)
    {
        // These are the values from before the call. Later tests such as left == 1 rely on that,
        // although the cell has been given a new number by then.
        int left = cell.GetCellMapEffectLevel(), level = cell.GetCellLevel(0);
        bool isTaken = cell.GetCellType(0) != 0;
        switch (effect)
        {
            case Steaming:
                cell.SetCellMapEffectLevel(left == 1 ? SteamingTurns : left - 1);
                if (left == 1 && isTaken)
                    cell.RemoveMaterial();

                return [];
            case Residue:
                cell.RemoveCellMapEffect();
                cell.RemoveMaterial();
                return [];
            // UpdateCells4MoveStepBeforAddAsync runs BridgeShow before BridgeHide. A bridge that
            // hides in a step is thus counted down again in the same step, from 4 to 3, and both
            // states last three steps.
            case BridgeShow or BridgeHide:
                if (left != 1)
                    cell.SetCellMapEffectLevel(left - 1);
                else if (effect == BridgeShow)
                    cell.InitCellMapEffect((int)BridgeHide, GapTurns);
                else
                    cell.InitCellMapEffect((int)BridgeShow, BridgeTurns);

                return [];
            case Fountain or HPUnAddMaterial when !isTurn:
                if (left > 0)
                    cell.SetCellMapEffectLevel(left - 1);

                return [];
            case Fountain when left == 0:
                // Restarts even if Pour then finds no free place, so that pour is skipped and not
                // put off.
                cell.SetCellMapEffectLevel(FountainTurns);
                return Pour(cell, covered: false);
            case HPUnAddMaterial when left == 0:
                cell.RemoveAll();
                DeleteHexCellMap(cell.Index);
                return [];
            case UpgrateFountain when isTurn:
                cell.SetCellMapEffectLevel(left == 1 ? UpgradingTurns : left - 1);
                if (left != 1)
                    return [];

                var poured = Pour(cell, covered: true);
                // Must follow Pour, which copies the current level. With a starting level of 1 and
                // three events beside it, the fountain pours materials of level 4 and then falls
                // back to 1.
                cell.SetCellLevel(cell.GetCellMapEffectCellLevel());
                return poured;
            case UpgrateFountain:
                if (left > 0)
                    cell.SetCellLevel(level + 1);

                return [];
            case RoundFountain when !isTaken && cell.GetCellMapEffectCell() != 0:
                PlaySound(SoundAudioEnum.Material_FountainSound);
                cell.InitCellWithMapEffect(cell.Place, (int)RoundFountain, cell.GetCellMapEffectCell(), cell.GetCellMapEffectCellLevel(),
                    cell.GetCellMapEffectCellEffect(), cell.GetCellMapEffectCellEffectLevel());
                return [cell];
            case SplitMaterial when isTaken:
                // A material of level 1 or a universal one cannot be divided, so it moves to one
                // free place unchanged. One of level 3 becomes up to four of level 2.
                bool isWhole = level == 1 || HexCellCommonMethod.TypeOf(cell) == MaterialEnum.Universal;
                return Split(cell, effect, isWhole ? 1 : SplitCount, isWhole ? level : Math.Max(1, level - 1));
            case RoundSplitMaterial when left != 0:
                cell.SetCellMapEffectLevel(left - 1);
                return [];
            case RoundSplitMaterial when isTaken:
                var halves = Split(cell, effect, RoundSplitCount, level);
                // Without a free place the countdown stays at 0, so the next call tries again.
                if (halves.Count > 0)
                    cell.SetCellMapEffectLevel(SplittingTurns);

                return halves;
            case MapNegativeEffectEnum.StorageBox when isTaken:
                // The step counts the box down and opens it, while an event beside it fills it.
                // Once the countdown is below 1, nothing more goes in.
                return isTurn ? OpenWhenDue(cell, left, 0)
                    : left < 1 ? []
                    : Store(cell);
            case StorageBoxB when !isTurn:
                return OpenWhenDue(cell, left, BoxCount);
            case StorageBoxB:
                // Here the roles are the other way round: events beside the box count it down to
                // opening, and the step counts its level down to the next intake. From level 3,
                // that comes on the third step.
                cell.SetCellLevel(level - 1);
                if (level == 1 && isTaken)
                    StoreMore(cell);

                return [];
            default:
                return [];
        }
    }

    private List<HexCell> Pour(HexCell fountain, bool covered)
    {
        // Only the upgrading fountain passes its own cover on to what it pours.
        var (effect, effectLevel) = covered ? (fountain.GetCellEffectType(), fountain.GetCellEffectfLevel()) : (0, 0);
        var material = NewCell.Of(-1, fountain.GetCellType(0), fountain.GetCellLevel(0), effect, effectLevel).eCellInfo;
        var filled = LayFreely([.. Enumerable.Repeat(material, FountainCount)]);
        if (filled.Count > 0)
            PlaySound(SoundAudioEnum.Material_FountainSound);

        return filled;
    }

    private List<HexCell> Split(HexCell cell, MapNegativeEffectEnum effect, int count, int level)
    {
        int type = cell.GetCellType(0);
        // The copies get the same kind of cover, but at level 0, so a single reaction in Uncover
        // is enough to take it off.
        int cover = cell.GetCellEffectType();
        var filled = DrawFree(count);
        foreach (var target in filled)
            target.InitCellWithMapEffect(cell.Place, (int)effect, type, level, cover, 0);
        // If no place was free, the material stays where it is and is not lost.
        if (filled.Count > 0)
            cell.RemoveMaterial();

        return filled;
    }

    /// <summary>Moves all materials of a kind into the storage box on which one of them was put.</summary>
    private List<HexCell> Store(HexCell box)
    {
        // The box's own material comes first, as LikeOn leaves the box out. It has to be read
        // before the level is set to 0 below.
        List<CellInfo> stored = [MaterialOn(box)];
        foreach (var cell in LikeOn(box).Where(SkillMethod.IsCanStorageBox))
            stored.Add(Send(cell, box));

        box.SetCellMapExtraInfo(StoredMaterials.Write(stored));
        box.SetCellLevel(0);
        Begin(SetGameFailedIfNeededAsync(0));
        return [box];
    }

    private void StoreMore(HexCell box)
    {
        // Starts from what the box already holds, so each intake adds to the earlier ones.
        var stored = StoredMaterials.Read(box.GetCellMapExtraInfo());
        foreach (var (at, cell) in LikeOn(box).Index())
        {
            if (!SkillMethod.IsCanStorageBox(cell))
                continue;
            if (at == BoxCount - 1)
                break;

            stored.Add(Send(cell, box));
        }

        if (stored.Count > 0)
            box.SetCellMapExtraInfo(StoredMaterials.Write(stored));

        // Puts the level back to its starting value, which begins the count to the next intake.
        box.SetCellLevel(box.GetCellMapEffectCellLevel());
        Begin(SetGameFailedIfNeededAsync(0));
    }

    /// <param name="gifts">How many materials the box adds itself. If it adds none, it only opens when something is in it.</param>
    private List<HexCell> OpenWhenDue(HexCell box, int left, int gifts)
    {
        // Counts down on each call, but the box opens only on the call that finds 1. With two
        // materials stored and three gifts, up to five are laid.
        box.SetCellMapEffectLevel(left - 1);
        var stored = StoredMaterials.Read(box.GetCellMapExtraInfo());
        if (left != 1 || (stored.Count == 0 && gifts == 0))
            return [];

        var gift = new CellInfo { type = box.GetCellMapEffectCell(), level = 1 };
        // The stored materials are laid first, and the free places are then drawn anew for the
        // gifts. The two groups cannot get the same place, and on a crowded board the gifts are
        // the ones to miss out.
        List<HexCell> filled = [.. Release(stored), .. Release([.. Enumerable.Repeat(gift, gifts)])];
        box.SetCellMapExtraInfo("");
        box.RemoveCellMapEffect();
        box.RemoveMaterial();
        return filled;
    }

    private CellInfo Send(HexCell cell, HexCell box)
    {
        // Read before StartProcess gets the cell, so the record does not depend on what that
        // leaves there.
        var material = MaterialOn(cell);
        StartProcess(cell, box.Place);
        return material;
    }

    private List<HexCell> LikeOn(HexCell box) =>
        SkillMethod.GetAllCellsWithSameType(cells, box.GetCellType(0), box.GetCellLevel(0)).FindAll(cell => cell != box);

    /// <summary>
    /// Takes only type and level, so a cover on the material is not stored with it.
    /// </summary>
    private static CellInfo MaterialOn(HexCell cell) => new() { type = cell.GetCellType(0), level = cell.GetCellLevel(0) };

    /// <summary>Lays materials on free places, the highest levels first. Materials that find no place are lost.</summary>
    private List<HexCell> Release(List<CellInfo> stored) =>
        LayFreely([.. HexGridCommonMethod.SortByLevel(stored, sortByMin: false)
            .Select(material => new EffectCellInfo { cellInfo = material })]);

    /// <summary>
    /// Zip stops at the shorter list: with five materials and three places, the first three are
    /// laid. Release sorts beforehand so that the lowest levels are the ones left over.
    /// </summary>
    private List<HexCell> LayFreely(List<EffectCellInfo> materials) =>
        [.. DrawFree(materials.Count).Zip(materials, (cell, material) => Lay(cell.Index, material))];

    /// <summary>
    /// Looks for free places on each call, so it sees what was laid just before. It may give fewer
    /// places than asked for.
    /// </summary>
    private List<HexCell> DrawFree(int count) => [.. RandomMethod.getRandomNum(count,
        [.. FreePlaces(isCovered: false)]).Select(place => cells[place])];

    /// <param name="isCovered">Whether places with a cover count too.</param>
    private List<int> FreePlaces(bool isCovered) => HexGridCommonMethod.GetRandomGridListIndex(
        cells, isBlock: true, isIncludeNegativeEffect: isCovered, isIncludeMapNegativeEffect: true, isIncludeNoClick: true);
}
