namespace MatchBoard;

/// <summary>A level file. All values are texts; docs/levels.md explains them.</summary>
public sealed class MatchLevelData
{
    /// <summary>The number under which the level's board is kept.</summary>
    public string? level { get; set; }

    /// <summary>"0" draws anew for each game.</summary>
    public string? seed { get; set; }

    /// <summary>
    /// The 81 cells from the bottom row up, such as "*2,,M71": colour 2 on a layer of ice, a piece that is drawn, a strawberry under
    /// honey.
    /// </summary>
    public string? maps { get; set; }

    /// <summary>The obstacles to clear, such as "53,12#*,9": 12 beans, and the ice of 9 cells.</summary>
    public string? need { get; set; }

    /// <summary>
    /// What falls in, such as "#-1#-1#71": one strawberry to two pieces of any colour. Nothing reads what stands before the first "#".
    /// </summary>
    public string? newK { get; set; }

    /// <summary>
    /// What falls in first, column by column, such as "2,2#0": two pieces of colour 2 into the first column, and one of colour 0 into the
    /// second.
    /// </summary>
    public string? newKlist { get; set; }
}
