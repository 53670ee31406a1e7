using System.Globalization;

namespace GameScene;

/// <summary>
/// Knows which materials the coming steps bring: a fixed number that is drawn at random and, at the level's rates, extras. In a challenge
/// the file prescribes a group for each step instead. The player sees beforehand what the next step brings.
/// </summary>
internal sealed class ComingMaterials(HexGrid grid)
{
    private const string GroupsMark = "NB$";
    private const int StepsDrawnLater = 5;

    /// <summary>How many materials a step brings, without the extras.</summary>
    public int CountOfStep { get; set; } = 8;

    /// <summary>The types from which they are drawn, see <see cref="LevelMapData.tilesWeight"/>.</summary>
    public string Types { get; private set; } = "";

    /// <summary>Their levels, see <see cref="LevelMapData.levelsWeight"/>.</summary>
    public string Levels { get; private set; } = "";

    /// <summary>What has been drawn for the coming steps.</summary>
    public List<CellInfo> Drawn { get; } = [];

    /// <summary>How often pieces of fixed types come, see <see cref="LevelMapData.EffectAddCellCount"/>.</summary>
    public List<MapAddCellInfo> PieceRates { get; private set; } = [];

    /// <summary>How often drawn materials come under a cover, see <see cref="LevelMapData.EffectAddCellCount"/>.</summary>
    public List<MapAddCellAdditionalInfo> CoverRates { get; private set; } = [];

    /// <summary>The extras that the next step brings.</summary>
    public List<EffectCellInfo> Extras { get; } = [];

    /// <summary>Whether the steps bring the groups that the level's file prescribes, not materials drawn at random.</summary>
    public bool IsChallenge { get; private set; }

    /// <summary>The groups of a challenge, one for each step.</summary>
    public List<List<EffectCellInfo>> Groups { get; } = [];

    /// <summary>Which of these groups comes next, from 0.</summary>
    public int NextGroup { get; set; }

    /// <summary>All that the next step brings, as the player sees it.</summary>
    public List<EffectCellInfo> Next { get; } = [];

    private IBoardLevel Level => grid.Level;

    /// <summary>Whether a step may bring this material. The groups of a challenge may bring any.</summary>
    public bool Brings(int kind) => IsChallenge || (CountOfStep > 0 && Types.Contains((char)('0' + kind)));

    /// <summary>Takes over what a level's file says about the materials of its steps.</summary>
    public void Read(LevelMapData data)
    {
        PieceRates = [];
        CoverRates = [];

        // A text that is no longer than the mark can't hold groups. It gives the weights for drawing, as in usual levels.
        string weights = data.tilesWeight ?? "";
        bool mayHoldGroups = weights.Length > GroupsMark.Length;
        if (mayHoldGroups)
            IsChallenge = weights.StartsWith(GroupsMark, StringComparison.Ordinal);

        if (mayHoldGroups && IsChallenge)
            ReadGroups(data);
        else
            ReadWeights(data);
    }

    public void ReadGroups(LevelMapData data)
    {
        NextGroup = Level.Left?.addIndex ?? 0;
        Groups.Clear();
        Groups.AddRange(data.tilesWeight![GroupsMark.Length..].Split('#').Select(Rule.ReadGroup));
    }

    public void ReadWeights(LevelMapData data)
    {
        CountOfStep = int.Parse(data.nextStepAddCellCount ?? "0", CultureInfo.InvariantCulture);
        Types = data.tilesWeight ?? "";
        Levels = data.levelsWeight ?? "";

        if (Level.Left is { } left)
        {
            TakeOver(left);
            return;
        }

        if (data.EffectAddCellCount is null or "" or "null")
            return;

        string[] rates = data.EffectAddCellCount.Split('#');
        PieceRates.AddRange(Items(rates[0]).Select(Rule.GetMapAddCellInfo));
        if (rates.Length > 1)
            CoverRates.AddRange(Items(rates[1]).Select(Rule.GetMapAddCellAdditionalInfo));

        static string[] Items(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>A level that is continued keeps its rates and weights, as its file may be another one by now.</summary>
    private void TakeOver(Map left)
    {
        PieceRates = left.mapAddCellInfos.ConvertAll(Copy);
        CoverRates = left.mapAddCellAdditionalInfos.ConvertAll(Copy);

        bool hasWeights = left.tilesWeight.Length > 0;
        if (!hasWeights)
            return;

        CountOfStep = left.nextStepAddCellCount;
        Types = left.tilesWeight;
        Levels = left.levelsWeight;
    }

    /// <summary>A copy of all that <see cref="TakeOver"/> needs.</summary>
    public Map Describe() => new()
    {
        mapAddCellInfos = PieceRates.ConvertAll(Copy),
        mapAddCellAdditionalInfos = CoverRates.ConvertAll(Copy),
        addIndex = NextGroup,
        tilesWeight = Types,
        levelsWeight = Levels,
        nextStepAddCellCount = CountOfStep,
    };

    private static MapAddCellInfo Copy(MapAddCellInfo rate) => new()
    {
        material = rate.material, count = rate.count, occurValue = rate.occurValue, currentValue = rate.currentValue,
    };

    private static MapAddCellAdditionalInfo Copy(MapAddCellAdditionalInfo rate) => new()
    {
        addCellEffect = rate.addCellEffect, addCellEffectLevel = rate.addCellEffectLevel, count = rate.count,
        occurValue = rate.occurValue, currentValue = rate.currentValue,
    };

    /// <summary>Draws the materials for a number of steps, and shows the first.</summary>
    public void InitHexGridNextStepAddMaterial(int totalStep, bool init)
    {
        if (!IsChallenge)
        {
            if (init)
                FindExtras();

            Draw(totalStep, init);
        }

        ShowNext(isMixed: true);
    }

    /// <param name="isNew">Whether the materials replace those that were drawn before.</param>
    public void Draw(int steps, bool isNew)
    {
        if (isNew)
            Drawn.Clear();

        int[] types = Common.GetIntegerArray(Rule.GetAddNewCellTypes(Types, CountOfStep, steps, random: true));
        int[] levels = Common.GetIntegerArray(Rule.GetAddNewCellLevels(Levels, CountOfStep, steps, upset: true));
        Drawn.AddRange(types.Zip(levels, (type, level) => new CellInfo { type = type, level = level }));
    }

    /// <summary>Advances the rates of the extras by one step, and lists the extras that are due now.</summary>
    public void FindExtras()
    {
        Extras.Clear();
        foreach (var rate in PieceRates)
        {
            rate.currentValue = Advance(rate.currentValue, rate.occurValue, out bool isDue);
            for (int i = 0; isDue && i < rate.count; i++)
                Extras.Add(NewCell.Of(-1, rate.material, 0).eCellInfo);
        }

        foreach (var rate in CoverRates)
        {
            rate.currentValue = Advance(rate.currentValue, rate.occurValue, out bool isDue);
            for (int i = 0; isDue && i < rate.count; i++)
            {
                int type = DrawDigit(Types);
                int level = DrawDigit(Levels);
                Extras.Add(NewCell.Of(-1, type, level, rate.addCellEffect, rate.addCellEffectLevel).eCellInfo);
            }
        }

        static int DrawDigit(string weights) =>
            RandomMethod.getRandomNum(1, [.. Common.GetIntegerArray(weights)]) is [var drawn] ? drawn : 0;
    }

    // Rounding to seven digits makes ten steps of 0.1 a whole 1.
    private static string Advance(string current, string rate, out bool isDue)
    {
        float sum = float.Parse(current, CultureInfo.InvariantCulture) + float.Parse(rate, CultureInfo.InvariantCulture);
        string text = sum.ToString("G7", CultureInfo.InvariantCulture);
        isDue = float.Parse(text, CultureInfo.InvariantCulture) >= 1;
        return isDue ? "0" : text;
    }

    /// <summary>Puts together what the next step brings, and shows it to the player.</summary>
    /// <param name="isMixed">Whether the extras are mixed with the other materials. None of them comes last then.</param>
    public void ShowNext(bool isMixed)
    {
        Next.Clear();
        if (IsChallenge)
            Next.AddRange(Groups.ElementAtOrDefault(NextGroup) ?? []);
        else
        {
            if (Drawn.Count >= CountOfStep)
                Next.AddRange(Drawn.Take(CountOfStep).Select(drawn => new EffectCellInfo { cellInfo = drawn }));

            foreach (var extra in Extras)
            {
                int count = Next.Count;
                Next.Insert(isMixed && count > 0 ? RandomMethod.getRandomNum(0, count) : count, extra);
            }
        }

        Level.ShowNext(Next);
    }

    /// <summary>Called when the materials of a step have been laid: the following ones come next.</summary>
    public void MoveOn()
    {
        if (IsChallenge)
            NextGroup = (NextGroup + 1) % Math.Max(Groups.Count, 1);
        else
        {
            FindExtras();
            RemoveLaid(CountOfStep);
        }

        ShowNext(isMixed: true);
    }

    /// <summary>
    /// Removes materials that have been laid. When the others don't last for another step, as in steps beyond the level's own, more are
    /// drawn.
    /// </summary>
    public void RemoveLaid(int count)
    {
        Drawn.RemoveRange(0, Math.Min(count, Drawn.Count));
        if (Drawn.Count < CountOfStep)
            Draw(StepsDrawnLater, isNew: false);
    }
}
