using KVX;

namespace Davo3VScene;

/// <summary>
/// Chooses what a diner does next, and for how long. Poses are the numbers of the animator's states; a boy's is 10 above the girl's.
/// </summary>
public sealed class SeatedPoses(int gender)
{
    public const int Eating = 1, Chatting = 2;

    private const int OfBoys = 10;

    /// <summary>Classes of poses; no two of a class follow each other.</summary>
    private const int Resting = 1, Absent = 2, Talking = 3, Drinking = 11, Spooning = 12, Licking = 13;

    // The poses themselves.
    private const int Sitting = 1, Dreaming = 2, Drink = 21, Eat = 22, Sip = 23, Blow = 24, Lick = 25, Chat = 26, Whisper = 27, Laugh = 28;
    private const int Browsing = 3, BrowsingBoy = Browsing + OfBoys, Drowsy = 4, Asleep = 104, Waking = 204, Calling = 14, Listening = 114;
    private const float FirstLength = 20;

    private static readonly int[] girlChats = [Chat, Whisper, Laugh], boyChats = [36, 37];

    /// <summary>The poses among which the next one is drawn.</summary>
    public IReadOnlyList<int> sitModes { get; set; } = [];

    /// <summary>The present pose; 0 for none.</summary>
    public int sitMode { get; private set; }

    /// <summary>The class of the present pose.</summary>
    public int sitType { get; private set; }

    /// <summary>Seconds that the pose lasts.</summary>
    public float m_limit_stateTime { get; private set; } = FirstLength;

    /// <summary>Whether the pose continues the one before it, so that the guest keeps what is in their hands.</summary>
    public bool IsSequel => sitMode is Asleep or Waking or Listening;

    /// <summary>How the pose holds a phone; 0 when it has none.</summary>
    public int PhoneGrip => sitMode switch { Browsing or BrowsingBoy => PersonHands.Reading, Calling => PersonHands.AtEar, _ => 0 };

    /// <param name="eatMode">The kind of food.</param>
    /// <param name="OnSeat">Leaves out the class of the present pose.</param>
    public List<int> GetSitModes(int eatMode, bool OnSeat)
    {
        int held = OnSeat ? sitType : 0;
        List<int> poses = [];
        if (held != Resting)
            poses.AddRange(Sitting, Dreaming);
        if (held != Absent)
            poses.AddRange(Browsing, Drowsy);
        if (held is not (Drinking or Spooning or Licking))
            poses.AddRange(PosesOfDish(eatMode));

        return gender == Person.Boy ? poses.ConvertAll(pose => pose + OfBoys) : poses;
    }

    /// <param name="sitAction"><see cref="Eating"/> or <see cref="Chatting"/>; any other gives 0 and changes nothing.</param>
    public int ChooseSitMode(int sitAction)
    {
        if (sitAction is not (Eating or Chatting))
            return 0;

        sitMode = sitAction == Chatting ? Function.AnyOf(gender == Person.Girl ? girlChats : boyChats) : ChooseNext();
        var (type, shortest, longest) = RowOf(sitMode);
        sitType = type;
        m_limit_stateTime = Person.Between(shortest, longest);
        return sitMode;
    }

    /// <summary>The pose that continues the present one, else any of those that the meal allows.</summary>
    private int ChooseNext() => sitMode switch
    {
        Drowsy => Asleep,
        Calling => Listening,
        Asleep when Function.IsInRate(50) => Waking,
        _ => Function.AnyOf([.. sitModes]),
    };

    /// <summary>Forgets the present pose after an interruption, so that any pose may follow.</summary>
    public void Interrupt() => sitMode = 0;

    private static (int Type, float Shortest, float Longest) RowOf(int pose) => pose switch
    {
        Sitting or Dreaming or (Sitting + OfBoys) or (Dreaming + OfBoys) => (Resting, 8, 15),
        Browsing or BrowsingBoy => (Absent, 10, 20),
        Drowsy or Asleep or Calling or Listening => (Absent, 5, 10),
        Waking => (Absent, 5, 8),
        Drink or (Drink + OfBoys) => (Drinking, 4, 8),
        Sip or Blow or (Sip + OfBoys) => (Drinking, 8, 15),
        Eat or (Eat + OfBoys) => (Spooning, 8, 15),
        Lick or (Lick + OfBoys) => (Licking, 8, 15),
        Chat or Whisper => (Talking, 8, 15),
        _ => (Talking, 8, 10),
    };

    private int[] PosesOfDish(int foodType) => foodType switch
    {
        Dishes.Bread or Dishes.IceCream => [Eat],
        Dishes.Popsicle => [Lick],
        _ => gender == Person.Girl ? [Drink, Sip, Blow] : [Drink, Sip],
    };
}
