using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>Notes what models looked like when they were drawn into a kept picture, and tells where that isn't true any more.</summary>
internal sealed class DrawnModels
{
    private readonly Dictionary<int, Entry> entries = [];
    private readonly List<int> gone = [];
    private int round;

    private record struct Entry(Bounds Place, int Look, int Round);

    /// <summary>The places where models came, changed or went with the last comparison.</summary>
    public List<Bounds> Changes { get; } = [];

    public void Begin()
    {
        round++;
        Changes.Clear();
    }

    /// <param name="look">Differs when the model looks different.</param>
    public void See(ModelInstance model, int look)
    {
        ref var entry = ref CollectionsMarshal.GetValueRefOrAddDefault(entries, model.Number, out bool isKnown);
        if (!isKnown || entry.Look != look)
        {
            if (isKnown)
                Changes.Add(entry.Place);

            Changes.Add(model.Reach);
        }

        entry = new Entry(model.Reach, look, round);
    }

    public void End()
    {
        gone.Clear();
        foreach (var (number, entry) in entries)
        {
            if (entry.Round == round)
                continue;

            Changes.Add(entry.Place);
            gone.Add(number);
        }

        foreach (int number in gone)
            entries.Remove(number);
    }
}
