namespace ShopCompetitionScene;

/// <summary>The coins for a place at the season's end.</summary>
[Serializable]
public sealed class RankAwardInfo
{
    /// <summary>The place.</summary>
    public string level = "";

    public string award = "";
}
