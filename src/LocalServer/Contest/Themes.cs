namespace LocalServer.Contest;

internal enum Phase
{
    Over = 0,
    Design = 1,
    Vote = 2,
}

/// <summary>A theme that runs: designs come for two days, votes for one, and then the result is out.</summary>
/// <param name="Number">Counts on from theme to theme. Requests name a room or a theme by it.</param>
/// <param name="End">When no designs are taken any more, and the votes begin.</param>
internal readonly record struct Round(int Number, Theme Theme, long Begin, long End, long Result)
{
    public Phase PhaseAt(long time) => time < End ? Phase.Design : time < Result ? Phase.Vote : Phase.Over;
}
