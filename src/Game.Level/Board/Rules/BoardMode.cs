namespace MatchBoard;

public enum BoardMode
{
    /// <summary>Won by meeting all requirements.</summary>
    Level = 0,

    /// <summary>Won by beating a score.</summary>
    Duel = 1,

    /// <summary>Gathers one kind of things until the steps are used up; keeps no score.</summary>
    Harvest = 2,

    /// <summary>Gathers points until the steps are used up.</summary>
    Competition = 3,
}
