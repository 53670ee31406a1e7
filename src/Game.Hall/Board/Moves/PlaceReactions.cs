using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

/// <summary>
/// The effects that places have by themselves: what they do in each step, and when something happens beside them. Most count down until
/// they act. The places of today's levels have none, see <see cref="PlaceEffect"/>.
/// </summary>
internal sealed class PlaceReactions(HexGrid grid)
{
    // After how many steps they act again.
    private const int SteamingTurns = 3, FountainTurns = 3, UpgradingTurns = 5, BridgeTurns = 3, GapTurns = 4, SplittingTurns = 4;
    private const int FountainCount = 5, SplitCount = 4, RoundSplitCount = 2;

    /// <summary>Lets the places that have a certain effect act. Returns the places where new materials lie.</summary>
    /// <param name="isStep">Whether the step itself lets the places act, and not something that happened beside them.</param>
    public List<HexCell> Act(List<HexCell>? cellList, MapNegativeEffectEnum effect, bool isStep)
    {
        var changed = new List<HexCell>();
        foreach (var cell in cellList ?? [])
            if (effect != None && cell.GetCellMapEffect() == (int)effect)
                changed.AddRange(Act(cell, effect, isStep));

        return changed;
    }

    private List<HexCell> Act(HexCell cell, MapNegativeEffectEnum effect, bool isStep)
    {
        switch (effect)
        {
            case Steaming:
                Steam(cell);
                return [];
            case Residue:
                cell.RemoveCellMapEffect();
                cell.RemoveMaterial();
                return [];
            case BridgeShow or BridgeHide:
                TurnBridge(cell, effect);
                return [];
            case HPUnAddMaterial when isStep:
                BreakAtZero(cell);
                return [];
            case Fountain when isStep:
                return PourAtZero(cell);
            case Fountain or HPUnAddMaterial:
                CountDown(cell);
                return [];
            case UpgrateFountain when isStep:
                return PourUpgraded(cell);
            case UpgrateFountain:
                if (cell.GetCellMapEffectLevel() > 0)
                    cell.SetCellLevel(cell.GetCellLevel(0) + 1);

                return [];
            case RoundFountain:
                return FillItself(cell);
            case SplitMaterial:
                return Split(cell);
            case RoundSplitMaterial:
                return SplitAtZero(cell);
            case StorageBox:
                return grid.Boxes.ActOnBox(cell, isStep);
            case StorageBoxB:
                return grid.Boxes.ActOnGiftBox(cell, isStep);
            default:
                return [];
        }
    }

    private static void CountDown(HexCell cell)
    {
        int left = cell.GetCellMapEffectLevel();
        if (left > 0)
            cell.SetCellMapEffectLevel(left - 1);
    }

    /// <summary>A steaming place takes its material away now and then.</summary>
    private static void Steam(HexCell cell)
    {
        int left = cell.GetCellMapEffectLevel();
        cell.SetCellMapEffectLevel(left == 1 ? SteamingTurns : left - 1);
        if (left == 1 && cell.GetCellType(0) != 0)
            cell.RemoveMaterial();
    }

    /// <summary>A bridge comes and goes.</summary>
    private static void TurnBridge(HexCell cell, MapNegativeEffectEnum effect)
    {
        int left = cell.GetCellMapEffectLevel();
        if (left != 1)
            cell.SetCellMapEffectLevel(left - 1);
        else if (effect == BridgeShow)
            cell.InitCellMapEffect((int)BridgeHide, GapTurns);
        else
            cell.InitCellMapEffect((int)BridgeShow, BridgeTurns);
    }

    /// <summary>Compositions wear a brittle place down. Then it breaks as soon as its material leaves.</summary>
    private void BreakAtZero(HexCell cell)
    {
        if (cell.GetCellMapEffectLevel() != 0)
            return;

        cell.RemoveAll();
        grid.Layout.TurnIntoHole(cell.Index);
    }

    /// <summary>Compositions beside a fountain fill it. In the end it pours out copies of its material.</summary>
    private List<HexCell> PourAtZero(HexCell fountain)
    {
        if (fountain.GetCellMapEffectLevel() != 0)
            return [];

        fountain.SetCellMapEffectLevel(FountainTurns);
        return Pour(fountain, cover: 0, coverLevel: 0);
    }

    /// <summary>This fountain pours every few steps. Until then, each composition beside it raises the level of its material.</summary>
    private List<HexCell> PourUpgraded(HexCell fountain)
    {
        int left = fountain.GetCellMapEffectLevel();
        fountain.SetCellMapEffectLevel(left == 1 ? UpgradingTurns : left - 1);
        if (left != 1)
            return [];

        var poured = Pour(fountain, fountain.GetCellEffectType(), fountain.GetCellEffectfLevel());
        fountain.SetCellLevel(fountain.GetCellMapEffectCellLevel());
        return poured;
    }

    private List<HexCell> Pour(HexCell fountain, int cover, int coverLevel)
    {
        var material = NewCell.Of(-1, fountain.GetCellType(0), fountain.GetCellLevel(0), cover, coverLevel).eCellInfo;
        var filled = grid.Free.LayByLot([.. Enumerable.Repeat(material, FountainCount)]);
        if (filled.Count > 0)
            grid.PlaySound(SoundAudioEnum.Material_FountainSound);

        return filled;
    }

    /// <summary>Fills the place itself with its own material, whenever it is empty.</summary>
    private List<HexCell> FillItself(HexCell cell)
    {
        if (cell.GetCellType(0) != 0 || cell.GetCellMapEffectCell() == 0)
            return [];

        grid.PlaySound(SoundAudioEnum.Material_FountainSound);
        cell.InitCellWithMapEffect(cell.Place, (int)RoundFountain, cell.GetCellMapEffectCell(), cell.GetCellMapEffectCellLevel(),
            cell.GetCellMapEffectCellEffect(), cell.GetCellMapEffectCellEffectLevel());
        return [cell];
    }

    /// <summary>Splits a material into several of the level below. What can't be split is only thrown onto another place.</summary>
    private List<HexCell> Split(HexCell cell)
    {
        if (cell.GetCellType(0) == 0)
            return [];

        int level = cell.GetCellLevel(0);
        bool isWhole = level == 1 || HexCellCommonMethod.TypeOf(cell) == MaterialEnum.Universal;
        return isWhole ? Throw(cell, SplitMaterial, count: 1, level)
            : Throw(cell, SplitMaterial, SplitCount, Math.Max(1, level - 1));
    }

    /// <summary>Doubles a material after some steps.</summary>
    private List<HexCell> SplitAtZero(HexCell cell)
    {
        int left = cell.GetCellMapEffectLevel();
        if (left != 0)
        {
            cell.SetCellMapEffectLevel(left - 1);
            return [];
        }

        if (cell.GetCellType(0) == 0)
            return [];

        var halves = Throw(cell, RoundSplitMaterial, RoundSplitCount, cell.GetCellLevel(0));
        if (halves.Count > 0)
            cell.SetCellMapEffectLevel(SplittingTurns);

        return halves;
    }

    /// <summary>Replaces a material by some of another level, which fly to free places.</summary>
    private List<HexCell> Throw(HexCell cell, MapNegativeEffectEnum effect, int count, int level)
    {
        int type = cell.GetCellType(0);
        int cover = cell.GetCellEffectType();
        var filled = grid.Free.DrawUncovered(count);
        foreach (var target in filled)
            target.InitCellWithMapEffect(cell.Place, (int)effect, type, level, cover, 0);
        if (filled.Count > 0)
            cell.RemoveMaterial();

        return filled;
    }
}
