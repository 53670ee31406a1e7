using KVX;

namespace Davo3VScene;

/// <summary>Something that a guest does at the table for some seconds.</summary>
/// <param name="State">The movement.</param>
/// <param name="Held">The thing in the hand.</param>
internal sealed record SeatedPose(string State, SeatedPose.Kind Sort, float Shortest, float Longest, string? Held = null)
{
    public static readonly SeatedPose JustSeated = new("sit", Kind.Chatting, 0, 0);

    private static readonly SeatedPose drowsy = new("drowse", Kind.Absent, 5, 10);
    private static readonly SeatedPose asleep = new("doze", Kind.Absent, 5, 10);
    private static readonly SeatedPose waking = new("stretch", Kind.Absent, 5, 8);

    private static readonly SeatedPose[] idle =
    [
        new("sit", Kind.Resting, 8, 15), new("dream", Kind.Resting, 8, 15), new("browse", Kind.Absent, 10, 20, "phone"), drowsy,
    ];

    private static readonly SeatedPose[] drinking = [new("drink", Kind.Eating, 4, 8, "kafeibei"), new("sip", Kind.Eating, 8, 15, "kafeibei")];
    private static readonly SeatedPose[] eating = [new("eat", Kind.Eating, 8, 15, "shaozi")];
    private static readonly SeatedPose[] licking = [new("sip", Kind.Eating, 8, 15, "xuegao")];
    private static readonly SeatedPose[] chatting = [new("chat", Kind.Chatting, 8, 15), new("laugh", Kind.Chatting, 8, 10)];

    public enum Kind { Resting, Absent, Eating, Chatting }

    public static SeatedPose Chat() => Function.AnyOf(chatting);

    /// <summary>Everybody tastes first. After that nobody does two things of a kind in a row, but who is drowsy falls asleep.</summary>
    public SeatedPose Next(int foodType)
    {
        var meal = foodType switch { Dishes.Coffee => drinking, Dishes.Popsicle => licking, _ => eating };
        return this == JustSeated ? Function.AnyOf(meal)
            : this == drowsy ? asleep
            : this == asleep && Function.IsInRate(50) ? waking
            : Function.AnyOf([.. idle.Concat(meal).Where(pose => pose.Sort != Sort)]);
    }
}
