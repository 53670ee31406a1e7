/*
 * Carries a prepared competition as plain data, wrapped one level deep in STE. The texts, lists
 * and players may each be null, so a reader has to check STE first and then what it takes from it.
 */
namespace CompetitionScene;

[PublicAPI]
[Serializable]
public class CompetitionServerPrepareRecDataWrapper
{
    public CompetitionServerPrepareRecData? STE;
}

/// <summary>The level of a competition, its prizes and the rivals.</summary>
[Serializable]
public class CompetitionServerPrepareRecData
{
    public long competitionCount;
    public string? gameLevel;
    public string? gameVisitor;
    public int step;
    public string? Label1;
    public string? Label2;
    public string? Label3;
    public string? rewards1;
    public string? rewards2;
    public string? rewards3;
    public string? rewards4;
    public string? rewards;
    public int group;
    public List<PlayerInfo>? playerList1;
    public PlayerInfo? user1;
    public List<PlayerInfo>? playerList2;
    public PlayerInfo? user2;
}
