using System.Globalization;
using GameScene;

// What each step brings: materials drawn at random and, at the level's rates, extras; in a challenge the groups that its file prescribes.
public sealed partial class HexGrid
{
    private const int MoreSteps = 5, MostHelp = 70;

    /// <summary>Draws the materials for a number of steps, and shows the first.</summary>
    public void InitHexGridNextStepAddMaterial(int totalStep, bool init)
    {
        if (!isChallenge)
        {
            if (init)
                InitAddNewEffectCells();

            InitAddNewCells(totalStep, init);
        }

        SyncNextStepAddMaterial(true);
    }

    /// <summary>Draws the materials for some steps.</summary>
    /// <param name="init">Whether they replace those that were drawn before.</param>
    public void InitAddNewCells(int totalStep, bool init)
    {
        if (init)
            AddNewCellList.Clear();

        int[] types = Common.GetIntegerArray(
            Rule.GetAddNewCellTypes(OriginalAddNewCellTypes, NextStepAddCellCount, totalStep, random: true));
        int[] levels = Common.GetIntegerArray(
            Rule.GetAddNewCellLevels(OriginalAddNewCellLevels, NextStepAddCellCount, totalStep, upset: true));
        AddNewCellList.AddRange(types.Zip(levels, (type, level) => new CellInfo { type = type, level = level }));
    }

    /// <summary>Advances the rates of the extras by one step, and lists the extras that are due now.</summary>
    public void InitAddNewEffectCells()
    {
        AddNewEffectCellList.Clear();
        foreach (var rate in mapAddCellInfos)
        {
            rate.currentValue = MoveOn(rate.currentValue, rate.occurValue, out bool isDue);
            for (int i = 0; isDue && i < rate.count; i++)
                AddNewEffectCellList.Add(NewCell.Of(-1, rate.material, 0).eCellInfo);
        }

        foreach (var rate in mapAddCellAdditionalInfos)
        {
            rate.currentValue = MoveOn(rate.currentValue, rate.occurValue, out bool isDue);
            for (int i = 0; isDue && i < rate.count; i++)
            {
                AddNewEffectCellList.Add(NewCell.Of(-1, Draw(OriginalAddNewCellTypes), Draw(OriginalAddNewCellLevels),
                    rate.addCellEffect, rate.addCellEffectLevel).eCellInfo);
            }
        }

        static int Draw(string weights) =>
            RandomMethod.getRandomNum(1, [.. Common.GetIntegerArray(weights)]) is [var drawn] ? drawn : 0;
    }

    public void UpdateAddNewEffectCell() => InitAddNewEffectCells();

    /// <summary>
    /// Removes the materials that have been laid from the list of coming ones. When the list runs out, as in steps beyond the level's own,
    /// more are drawn.
    /// </summary>
    public void UpdateAddNewCellList(int addCount)
    {
        AddNewCellList.RemoveRange(0, Math.Min(addCount, AddNewCellList.Count));
        if (AddNewCellList.Count < NextStepAddCellCount)
            InitAddNewCells(MoreSteps, init: false);
    }

    /// <param name="upset">Whether the extras are mixed with the other materials. None of them comes last then.</param>
    public void SyncNextStepAddMaterial(bool upset)
    {
        nextStepAddMaterials.Clear();
        if (isChallenge)
            nextStepAddMaterials.AddRange(nextStepAddMaterialsList.ElementAtOrDefault(AddNewIndex) ?? []);
        else
        {
            if (AddNewCellList.Count >= NextStepAddCellCount)
                nextStepAddMaterials.AddRange(
                    AddNewCellList.Take(NextStepAddCellCount).Select(drawn => new EffectCellInfo { cellInfo = drawn }));

            foreach (var extra in AddNewEffectCellList)
            {
                int count = nextStepAddMaterials.Count;
                nextStepAddMaterials.Insert(upset && count > 0 ? RandomMethod.getRandomNum(0, count) : count, extra);
            }
        }

        Level.ShowNext(nextStepAddMaterials);
    }

    /// <summary>Lays the materials of the preview, at random or where they help the player. Returns their places.</summary>
    /// <param name="count">How many places are filled, if so many are free.</param>
    /// <param name="isReplace">Whether a material may replace one that has come to its place meanwhile.</param>
    /// <param name="isRandom">Is not used: <see cref="HelpRate"/> decides it.</param>
    public List<HexCell> SetNextStepAddNewCell(int count, bool isReplace, bool isRandom)
    {
        var free = FreePlaces();
        if (count <= 0 || free.Count == 0)
            return [];

        List<EffectCellInfo> materials = [.. nextStepAddMaterials];
        bool canHelp = Level.Type is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel;
        if (canHelp && RandomMethod.getRandomNum(0, 100) < HelpRate(Level.Number, Level.Failures.Streak, Level.Failures.Recent))
        {
            return materials.Count < count ? []
                : [.. HexGridCommonMethod.GetNewCells(cells, free, materials).Select(placed => Lay(placed.index, placed.eCellInfo))];
        }

        int[] places = RandomMethod.getRandomNum(count, [.. free]);
        var changed = new List<HexCell>();
        if (materials.Count < places.Length)
            return changed;

        foreach (int place in places)
        {
            if (!isReplace && !(cells[place].IsOnMap && cells[place].GetCellType(0) == 0))
                continue;

            int drawn = RandomMethod.getRandomNum(0, materials.Count);
            changed.Add(Lay(place, materials[drawn]));
            materials.RemoveAt(drawn);
        }

        return changed;
    }

    /// <summary>
    /// The chance, in percent, that new materials are laid where they help. It grows the more levels the player has lost lately.
    /// </summary>
    internal static int HelpRate(int level, int streak, int recent)
    {
        var (ease, weight) = level switch { <= 10 => (10, 70), <= 20 => (10, 50), <= 40 => (12, 40), <= 60 => (12, 30), _ => (15, 25) };
        int later = level > 60 ? 70 * level / 1000 : 0;
        return Math.Clamp((70 * recent / (recent + ease)) - (weight * streak) - 20 - later, 0, MostHelp);
    }

    private List<int> FreePlaces() => HexGridCommonMethod.FreePlaces(cells);

    private HexCell Lay(int place, EffectCellInfo material)
    {
        cells[place].InitCell(material.cellInfo.type, material.cellInfo.level, material.effetType, material.effetLevel);
        return cells[place];
    }

    // Rounding to seven digits makes ten steps of 0.1 a whole 1.
    private static string MoveOn(string current, string rate, out bool isDue)
    {
        float sum = float.Parse(current, CultureInfo.InvariantCulture) + float.Parse(rate, CultureInfo.InvariantCulture);
        string text = sum.ToString("G7", CultureInfo.InvariantCulture);
        isDue = float.Parse(text, CultureInfo.InvariantCulture) >= 1;
        return isDue ? "0" : text;
    }
}
