namespace ChannelIF;

/// <summary>The edition of the game, after the shop that hands it out.</summary>
public enum Channel
{
    None = 0,
    PC = 1,
    iOS = 2,
    Store3 = 3,
    Store4 = 4,
    Store5 = 5,
    Store6 = 6,
    Store7 = 7,
    Store8 = 8,
    Store9 = 9,
    Store10 = 10,
    Store11 = 11,
    Store12 = 12,
    CORVANE = 13,
    Store14 = 14,
    Store15 = 15,
}
