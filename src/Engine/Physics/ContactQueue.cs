using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

internal enum ContactPhase
{
    Enter,
    Stay,
    Exit,
}

/// <summary>Collects contacts during a step, and notifies both sides after it, when everything may be changed again.</summary>
internal sealed class ContactQueue
{
    private readonly Dictionary<long, Touch> touching = [];
    private readonly List<(ContactPhase Phase, Contact Contact)> queue = [];
    private int step;
    private bool delivering;

    public void BeginStep() => step++;

    /// <summary>Shapes may consist of several pieces; only the first touch of two shapes is news.</summary>
    public void Begin(in Contact contact)
    {
        ref var touch = ref CollectionsMarshal.GetValueRefOrAddDefault(touching, Key(contact.Self, contact.Other), out _);
        if (touch.Pieces++ == 0)
        {
            touch.Contact = contact;
            touch.Since = step;
            queue.Add((ContactPhase.Enter, contact));
        }
    }

    public void End(PhysicsShape a, PhysicsShape b)
    {
        long key = Key(a, b);
        ref var touch = ref CollectionsMarshal.GetValueRefOrNullRef(touching, key);
        if (!Unsafe.IsNullRef(ref touch) && --touch.Pieces == 0)
        {
            queue.Add((ContactPhase.Exit, touch.Contact));
            touching.Remove(key);
        }
    }

    /// <summary>
    /// Reports a trigger that overlaps another shape. The solver skips pairs of bodies that
    /// nothing pushes, so their overlaps are looked for in each step.
    /// </summary>
    public void Overlap(PhysicsShape a, PhysicsShape b)
    {
        ref var touch = ref CollectionsMarshal.GetValueRefOrAddDefault(touching, Key(a, b), out bool known);
        if (!known)
        {
            touch.Contact = new Contact(a, b, true, a.Body.Position, Vector2.Zero, a.Body.Velocity - b.Body.Velocity);
            touch.Since = step;
            queue.Add((ContactPhase.Enter, touch.Contact));
        }

        touch.OverlapSeen = step;
    }

    public void EndStep()
    {
        foreach (var (key, touch) in touching)
        {
            var contact = touch.Contact;
            if (touch.Pieces == 0 && touch.OverlapSeen != step)
            {
                queue.Add((ContactPhase.Exit, contact));
                touching.Remove(key);
            }
            else if (touch.Since != step && (contact.Self.Body.WantsStay || contact.Other.Body.WantsStay))
            {
                queue.Add((ContactPhase.Stay, contact));
            }
        }
    }

    /// <summary>Calls the handlers. What they cause, such as the end of other contacts, is delivered in the same pass.</summary>
    public void Deliver()
    {
        if (delivering)
            return;

        delivering = true;
        int told = 0;
        try
        {
            while (told < queue.Count)
            {
                var (phase, contact) = queue[told++];
                Tell(phase, contact);
            }
        }
        finally
        {
            queue.RemoveRange(0, told);
            delivering = false;
        }
    }

    private static void Tell(ContactPhase phase, in Contact contact)
    {
        var a = contact.Self.Body;
        var b = contact.Other.Body;
        if (phase != ContactPhase.Exit && !(a.IsInWorld && b.IsInWorld))
            return;

        if (!a.IsDestroyed)
            a.Tell(phase, contact);
        if (!b.IsDestroyed)
            b.Tell(phase, contact.Mirrored());
    }

    private static long Key(PhysicsShape a, PhysicsShape b) =>
        a.Id < b.Id ? ((long)a.Id << 32) | (uint)b.Id : ((long)b.Id << 32) | (uint)a.Id;

    private struct Touch
    {
        public Contact Contact;
        public int Pieces;
        public int Since;
        public int OverlapSeen;
    }
}
