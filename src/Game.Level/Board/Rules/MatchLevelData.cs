namespace MatchBoard;

/// <summary>A level file. All values are texts; docs/levels.md explains them.</summary>
public sealed class MatchLevelData
{
    public string? level { get; set; }

    public string? seed { get; set; }

    public string? maps { get; set; }

    public string? need { get; set; }

    public string? newK { get; set; }

    public string? newKlist { get; set; }
}
