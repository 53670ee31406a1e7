/*
 * Remembers an object's local position, angles and scale at rest, beside the values that motions
 * have last given it. Settle compares the object with those shown values, which works only if
 * whatever applies a motion also records it in Shown.
 */
using System.Numerics;

namespace Engine;

/// <summary>Where an object stands when no motion moves it.</summary>
internal sealed class RestPlace
{
    /// <summary>Where motions have put it last.</summary>
    public (Vector3 Position, Vector3 Angles, Vector3 Scale) Shown;

    private readonly SceneObject owner;

    public RestPlace(SceneObject owner)
    {
        // The present place counts as rest, so this must run before a motion moves the object.
        this.owner = owner;
        (Position, Angles, Scale) = Shown = (owner.LocalPosition, owner.LocalAngles, owner.LocalScale);
    }

    public Vector3 Position { get; private set; }

    public Vector3 Angles { get; private set; }

    public Vector3 Scale { get; private set; }

    public void Settle()
    {
        // Each part is judged alone: shown at x 10 but found at 12, the object now rests at 12,
        // while unchanged angles keep their old rest.
        if (owner.LocalPosition != Shown.Position)
            Position = Shown.Position = owner.LocalPosition;
        if (owner.LocalAngles != Shown.Angles)
            Angles = Shown.Angles = owner.LocalAngles;
        if (owner.LocalScale != Shown.Scale)
            Scale = Shown.Scale = owner.LocalScale;
    }
}
