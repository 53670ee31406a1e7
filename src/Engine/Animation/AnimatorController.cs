namespace Engine;

/// <summary>The states of a figure and the ways between them, as an animator file gives them.</summary>
/// <param name="Motions">The timeline file for flat figures.</param>
/// <param name="FromAny">Ways that are open in every state.</param>
public sealed record AnimatorController(string Path, string Motions, AnimatorState[] States, AnimatorWay[] FromAny)
{
    private readonly Dictionary<string, AnimatorState> byName = States.ToDictionary(s => s.Name);

    public AnimatorState? Find(string state) => byName.GetValueOrDefault(state);

    /// <summary>Those of the events that no state raises. The game would wait for them for ever.</summary>
    public IEnumerable<string> Missing(IEnumerable<string> events) =>
        events.Where(wanted => !States.Any(s => s.Events.Any(e => e.Name == wanted)));
}

/// <param name="Clip">What a model does; null where the figure is flat.</param>
/// <param name="Motion">What flat joints do.</param>
/// <param name="Frames">Pictures that follow one another.</param>
/// <param name="Length">Seconds until the follow-up, or of one round.</param>
/// <param name="SpeedBy">The parameter that the speed is multiplied with.</param>
/// <param name="Next">The state that follows by itself.</param>
/// <param name="Blend">Seconds in which it passes into the one that follows.</param>
/// <param name="Events">In order of time; those of the clip are among them.</param>
public sealed record AnimatorState(
    string Name, Clip? Clip, Motion? Motion, string[] Frames, float Length, bool Loops, float Speed, string SpeedBy,
    string Next, float Blend, AnimatorWay[] Ways, ClipEvent[] Events);

/// <param name="After">Open only from this share of the state on.</param>
/// <param name="Blend">Seconds in which the old pose passes into the new one.</param>
public sealed record AnimatorWay(string To, AnimatorCondition[] When, float After, float Blend);

public enum Comparison { Set, NotSet, Equal, NotEqual, Above, Below }

public readonly record struct AnimatorCondition(string Parameter, Comparison Comparison, float Value)
{
    public bool Holds(float now) => Comparison switch
    {
        Comparison.Set => now != 0,
        Comparison.NotSet => now == 0,
        Comparison.Equal => now == Value,
        Comparison.NotEqual => now != Value,
        Comparison.Above => now > Value,
        _ => now < Value,
    };
}
