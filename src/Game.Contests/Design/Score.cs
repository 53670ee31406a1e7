namespace RareviZudiriMatchScene;

/// <summary>What the judges of one room gave the player.</summary>
[Serializable]
public class Score
{
    public string? roomid;
    public double score;

    public override bool Equals(object? obj) => obj is Score other && other.roomid == roomid;

    public override int GetHashCode() => roomid?.GetHashCode(StringComparison.Ordinal) ?? 0;
}
