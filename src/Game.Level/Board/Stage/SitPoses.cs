/// <summary>Draws the idle poses of a seated visitor. Some lead on to others: who takes out the phone plays with it for a while.</summary>
/// <param name="mode">2 for the poses at a counter, else those at a table.</param>
internal sealed class SitPoses(Random random, int gender, int mode)
{
    private const int WithPhone = 2;

    private int sitType;

    public int sitMode { get; private set; }

    /// <summary>PhoneGrip is the way in which the phone is taken up, or 0.</summary>
    public (float Seconds, bool EmptiesHands, int PhoneGrip) Next()
    {
        int? sequel = mode == 2 ? ChooseSitMode1() : ChooseSitMode();
        int[] choice = mode == 2 ? GetSitModes1() : GetSitModes();
        sitMode = sequel ?? (choice.Length > 0 ? choice[random.Next(choice.Length)] : 0);
        var (type, phoneGrip, least, most) = mode == 2 ? AtCounter(sitMode) : AtTable(sitMode);
        sitType = type ?? sitType;
        return (float.Lerp(least, most, random.NextSingle()), sequel == null, phoneGrip);
    }

    private static (int? Type, int PhoneGrip, float Least, float Most) AtCounter(int pose) => pose switch
    {
        1 or 2 or 11 or 12 or 24 => (1, 0, 8, 15),
        3 or 13 => (WithPhone, 3, 10, 20),
        4 or 14 => (WithPhone, 4, 5, 10),
        21 => (3, 0, 4, 8),
        22 => (4, 0, 8, 15),
        23 => (3, 0, 8, 15),
        104 or 114 => (WithPhone, 0, 5, 10),
        204 => (WithPhone, 0, 5, 8),
        _ => (null, 0, 8, 15),
    };

    private static (int? Type, int PhoneGrip, float Least, float Most) AtTable(int pose) => pose switch
    {
        1 or >= 6 and <= 9 or 101 or >= 105 and <= 108 => (1, 0, 8, 10),
        2 or 102 => (WithPhone, 1, 8, 15),
        3 => (WithPhone, 0, 8, 15),
        4 or 103 or 104 => (WithPhone, 0, 5, 10),
        5 => (1, 0, 5, 10),
        _ => (null, 0, 8, 15),
    };

    private int[] GetSitModes1() => gender == 1 ? [.. Phone(3), 41, 1] : [.. Phone(14), 51, 53, 54, 56];

    /// <summary>Who has just put the phone away doesn't take it out again at once.</summary>
    private int[] GetSitModes() => gender switch
    {
        1 => [.. Enumerable.Repeat(2, sitMode is 4 or 5 ? 0 : 4), 6, 7, 8, 9],
        2 => [.. Phone(14), .. Enumerable.Repeat(102, sitMode is 103 or 104 ? 0 : 4), 105, 106, 107, 108],
        _ => [],
    };

    private int[] Phone(int pose) => sitType == WithPhone ? [] : [pose];

    /// <summary>The pose that follows on the present one; null for a free choice.</summary>
    private int? ChooseSitMode1() => sitMode switch { 4 => 104, 14 => 114, 104 when random.Next(6) < 5 => 204, _ => null };

    private int? ChooseSitMode() => sitMode switch
    {
        2 => 3,
        3 => random.Next(4, 6),
        4 or 5 when random.Next(4, 7) is < 6 and var next => next,
        102 => random.Next(103, 105),
        103 or 104 when random.Next(103, 106) is < 105 and var next => next,
        _ => null,
    };
}
