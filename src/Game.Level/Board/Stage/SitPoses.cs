using Davo3VScene;

/// <summary>
/// Draws the idle poses of a seated visitor. Some lead on to others: whoever takes out the phone plays with it for a while. Poses are the
/// numbers of animations; a counter and a table have their own. The methods whose names end in 1 are for the counter.
/// </summary>
/// <param name="mode"><see cref="Counter"/>, or any other for the poses at a table.</param>
internal sealed class SitPoses(Random random, int gender, int mode)
{
    public const int Counter = 2;

    /// <summary>Classes of poses. Whoever has just put the phone away doesn't take it out again at once.</summary>
    private const int Resting = 1, WithPhone = 2, Drinking = 3, Spooning = 4;

    // Poses with the phone and naps at a counter, as the animators number them. A nap and a call have a second part.
    private const int Browsing = 3, BrowsingBoy = 13, Drowsy = 4, Asleep = 104, Waking = 204, Calling = 14, Listening = 114;

    // The same at a table, where boys browse less and call sooner.
    private const int TakesPhone = 2, Browses = 3, Calls = 4, Laughs = 5, BoyTakesPhone = 102, BoyCalls = 103, BoyLaughs = 104;

    // All others at a table.
    private static readonly int[] girlRests = [6, 7, 8, 9], boyRests = [105, 106, 107, 108];

    /// <summary>The class of the present pose.</summary>
    private int sitType;

    /// <summary>The present pose.</summary>
    public int sitMode { get; private set; }

    /// <summary>Goes on to the next pose: the one that follows on the present one, else any that the visitor may choose.</summary>
    /// <returns>How long it lasts, and what it does with the hands. PhoneGrip is the way in which the phone is taken up, or 0.</returns>
    public (float Seconds, bool EmptiesHands, int PhoneGrip) Next()
    {
        bool isAtCounter = mode == Counter;
        int? sequel = isAtCounter ? ChooseSitMode1() : ChooseSitMode();
        sitMode = sequel ?? DrawFrom(isAtCounter ? GetSitModes1() : GetSitModes());

        var (type, phoneGrip, least, most) = isAtCounter ? AtCounter(sitMode) : AtTable(sitMode);
        sitType = type ?? sitType;
        float seconds = float.Lerp(least, most, random.NextSingle());
        return (seconds, EmptiesHands: sequel == null, phoneGrip);
    }

    /// <summary>The pose that follows on the present one at a counter; null for a free choice.</summary>
    private int? ChooseSitMode1() => sitMode switch
    {
        Drowsy => Asleep,
        Calling => Listening,
        Asleep when random.Next(6) < 5 => Waking,
        _ => null,
    };

    /// <summary>The pose that follows on the present one at a table; null for a free choice.</summary>
    private int? ChooseSitMode() => sitMode switch
    {
        TakesPhone => Browses,
        Browses => random.Next(Calls, Laughs + 1),
        Calls or Laughs => GoOnCalling(Calls, Laughs),
        BoyTakesPhone => random.Next(BoyCalls, BoyLaughs + 1),
        BoyCalls or BoyLaughs => GoOnCalling(BoyCalls, BoyLaughs),
        _ => null,
    };

    /// <summary>Whoever calls goes on to talk or laugh, or puts the phone away: each is as likely.</summary>
    private int? GoOnCalling(int calls, int laughs)
    {
        int putsAway = laughs + 1;
        int next = random.Next(calls, putsAway + 1);
        return next == putsAway ? null : next;
    }

    private int DrawFrom(int[] poses) => poses.Length > 0 ? poses[random.Next(poses.Length)] : 0;

    /// <summary>What may be chosen freely at a counter.</summary>
    private int[] GetSitModes1() => gender == Person.Girl ? [.. Phone(Browsing), 41, 1] : [.. Phone(Calling), 51, 53, 54, 56];

    /// <summary>What may be chosen freely at a table. The phone counts four times, unless it was just put away.</summary>
    private int[] GetSitModes() => gender switch
    {
        Person.Girl => [.. Enumerable.Repeat(TakesPhone, sitMode is Calls or Laughs ? 0 : 4), .. girlRests],
        Person.Boy => [.. Phone(Calling), .. Enumerable.Repeat(BoyTakesPhone, sitMode is BoyCalls or BoyLaughs ? 0 : 4), .. boyRests],
        _ => [],
    };

    /// <summary>A pose with the phone, or none when it has just been in use.</summary>
    private int[] Phone(int pose) => sitType == WithPhone ? [] : [pose];

    /// <summary>A pose's class, if it has one, how it takes up the phone, and the bounds of the seconds that it lasts.</summary>
    private static (int? Type, int PhoneGrip, float Least, float Most) AtCounter(int pose) => pose switch
    {
        1 or 2 or 11 or 12 or 24 => (Resting, 0, 8, 15),
        Browsing or BrowsingBoy => (WithPhone, PersonHands.Reading, 10, 20),
        Drowsy or Calling => (WithPhone, PersonHands.AtEar, 5, 10),
        21 => (Drinking, 0, 4, 8),
        22 => (Spooning, 0, 8, 15),
        23 => (Drinking, 0, 8, 15),
        Asleep or Listening => (WithPhone, 0, 5, 10),
        Waking => (WithPhone, 0, 5, 8),
        _ => (null, 0, 8, 15),
    };

    /// <inheritdoc cref="AtCounter"/>
    private static (int? Type, int PhoneGrip, float Least, float Most) AtTable(int pose) => pose switch
    {
        TakesPhone or BoyTakesPhone => (WithPhone, 1, 8, 15),
        Browses => (WithPhone, 0, 8, 15),
        Calls or BoyCalls or BoyLaughs => (WithPhone, 0, 5, 10),
        Laughs => (Resting, 0, 5, 10),
        1 or 101 => (Resting, 0, 8, 10),
        _ when girlRests.Contains(pose) || boyRests.Contains(pose) => (Resting, 0, 8, 10),
        _ => (null, 0, 8, 15),
    };
}
