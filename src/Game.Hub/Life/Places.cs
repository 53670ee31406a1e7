/*
 * Keeps one state per place, with place n at index n - 1. Each place starts as missing until Offer
 * frees it; from then on Take and Free move it between free and taken through Change, which
 * silently ignores any other transition.
 */
using Engine;

namespace Davo3VScene;

/// <summary>Books places of one kind. Their numbers begin with 1; 0 means no place.</summary>
public sealed partial class Places(int count)
{
    private readonly State[] states = new State[count];

    private enum State { Missing, Free, Taken }

    public int Count => states.Length;

    /// <summary>Makes these places available, and free.</summary>
    public void Offer(IEnumerable<int> ids)
    {
        // Offering a place that is taken frees it.
        foreach (int id in ids)
            states[id - 1] = State.Free;
    }

    public bool Exists(int id) => states[id - 1] != State.Missing;

    public void Take(int id) => Change(id, State.Free, State.Taken);

    public void Free(int id) => Change(id, State.Taken, State.Free);

    public void FreeAll()
    {
        for (int id = 1; id <= Count; id++)
            Free(id);
    }

    public int CountFree(int first, int last) => states.AsSpan(first - 1, last - first + 1).Count(State.Free);

    /// <summary>Takes any free place from first to last.</summary>
    public int TakeAny(int first, int last)
    {
        // Draws how many free places to pass over: with 3, 5 and 6 free, a draw of 1 skips 3 and
        // takes 5.
        int toSkip = World.Current.Random.Next(CountFree(first, last));
        for (int id = first; id <= last; id++)
        {
            if (states[id - 1] != State.Free)
                continue;

            if (toSkip == 0)
            {
                Take(id);
                return id;
            }

            toSkip--;
        }

        return 0;
    }

    private void Change(int id, State from, State to)
    {
        // Number 0 does nothing, but one above Count throws.
        if (id > 0 && states[id - 1] == from)
            states[id - 1] = to;
    }
}
