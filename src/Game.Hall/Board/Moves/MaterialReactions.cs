using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>
/// How the special materials act in each step, and how they react to a composition beside them: bombs, ice, foam, tea, boxes, caramel and
/// cookies.
/// </summary>
internal sealed class MaterialReactions(HexGrid grid)
{
    private const int CaramelPower = 3, HardCaramel = 1;

    private ILevelCats Cats => grid.Cats;

    /// <summary>Lets the materials of one type act. Returns the places that may compose now.</summary>
    /// <param name="isStep">For bombs and caramel: whether the step lets them act, or a composition beside them.</param>
    public List<HexCell> Act(List<HexCell>? cellList, MaterialEnum type, bool isStep)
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
                    grid.Bombs.Explode(cell);
                    break;
                case BombA when isStep:
                    grid.Bombs.CountDown(cell);
                    break;
                case BombA when isBare:
                    cell.RemoveAll();
                    break;
                case IceCube:
                    if (level > 0)
                        cell.SetCellLevel(level - 1);

                    grid.Covers.SpreadIce(cell);
                    break;
                case MilkFoam when level >= 1 && isBare:
                    cell.SetCellLevel(level - 1);
                    break;
                case Tea:
                    TakeInWater(cell, cellList!);
                    break;
                case StorageBoxFull when level != 0:
                    cell.SetCellLevel(level - 1);
                    break;
                case StorageBoxFull:
                    changed.AddRange(grid.Boxes.Open(cell));
                    break;
                case CaramelCookies when isBare && isStep:
                    cell.SetCellLevel(HardCaramel);
                    break;
                case CaramelCookies when isBare:
                    SoftenCaramel(cell);
                    break;
                case Cookie when isBare:
                    cell.RemoveMaterial();
                    cell.ClearMaterialEffectAnimate((int)Cookie);
                    isCrumbling = true;
                    break;
            }
        }

        if (isCrumbling)
            grid.PlaySound(SoundAudioEnum.Material_CookieDestrorySound, isAlone: true);

        return changed;
    }

    private static void TakeInWater(HexCell tea, List<HexCell> from)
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

    /// <summary>A composition beside hard caramel softens it. The next one takes it away.</summary>
    private void SoftenCaramel(HexCell caramel)
    {
        int hardness = caramel.GetCellLevel(0);
        if (hardness != 0)
            caramel.SetCellLevel(hardness - 1);
        else
        {
            caramel.RemoveMaterial();
            EatCaramel(caramel);
        }
    }

    /// <summary>Whatever removes caramel gives the skill cat its power.</summary>
    public void EatCaramel(HexCell caramel)
    {
        caramel.SetCellExtraInfo(null);
        Cats.UpdatePower(Cats.GetPower() + CaramelPower, default, isProperty: false);
    }
}
