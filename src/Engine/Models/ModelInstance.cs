using System.Numerics;
using SkiaSharp;

namespace Engine;

public enum ShadowKind
{
    None,

    /// <summary>Stands still, so that its shadow is drawn once and kept.</summary>
    Still,

    Moving,
}

/// <summary>A model at a place of the world, as a renderer draws it.</summary>
public sealed class ModelInstance
{
    private static int made;

    private Bounds reach;
    private int reachKnownFor = -1;

    public ModelInstance(Model model, ShadowKind shadow = ShadowKind.Still)
    {
        Model = model;
        Shadow = shadow;
        IsLively = shadow == ShadowKind.Moving;
        IsResting = !IsLively;
        Materials = [.. model.Surfaces.Select(surface => surface.Material)];
        Movers = new Matrix4x4[model.Movers.Length];
        Array.Fill(Movers, Matrix4x4.Identity);
        Bounds = model.Bounds;
    }

    /// <summary>Tells it apart for those who mustn't hold it.</summary>
    public int Number { get; } = Interlocked.Increment(ref made);

    public Model Model { get; }

    public ShadowKind Shadow { get; set; }

    /// <summary>Whether it moves most of the time, like people and cats.</summary>
    public bool IsLively { get; set; }

    /// <summary>Whether it stands still, so that its picture may be kept.</summary>
    public bool IsResting { get; set; }

    /// <summary>
    /// One for each surface of the model. They are shared with its other instances until <see cref="OwnMaterial"/> is asked.
    /// </summary>
    public Material[] Materials { get; }

    /// <summary>For each mover: from the place at rest to the place in the world.</summary>
    public Matrix4x4[] Movers { get; }

    /// <summary>The box around it in the world. Limbs may reach a little beyond.</summary>
    public Bounds Bounds { get; private set; }

    /// <summary>A box that holds all of it for sure, limbs included. It is often larger than needed.</summary>
    public Bounds Reach
    {
        get
        {
            if (reachKnownFor == Version)
                return reach;

            reachKnownFor = Version;
            reach = Bounds;
            for (int i = 1; i < Movers.Length; i++)
                reach = reach.With(Model.Bounds.Transform(Movers[i]));

            return reach;
        }
    }

    /// <summary>Rises whenever the place or the baked light changes.</summary>
    public int Version { get; private set; }

    /// <summary>The baked light that lies over all surfaces, in place of sun and sky.</summary>
    public SKImage? BakedLight { get; private set; }

    /// <inheritdoc cref="ModelView.LightmapPlace"/>
    public Vector4 BakedLightPlace { get; private set; }

    /// <summary>The material of a surface, for this instance alone.</summary>
    public Material OwnMaterial(int surface)
    {
        if (Materials[surface] == Model.Surfaces[surface].Material)
            Materials[surface] = Materials[surface].Copy();

        return Materials[surface];
    }

    public void TakeLight(SKImage? baked, Vector4 place)
    {
        if (baked == BakedLight && (baked == null || place == BakedLightPlace))
            return;

        BakedLight = baked;
        BakedLightPlace = place;
        Version++;
    }

    /// <summary>Moves it to where its joints are in the world.</summary>
    public void Place(ReadOnlySpan<Matrix4x4> joints)
    {
        bool changed = false;
        for (int i = 0; i < Movers.Length; i++)
        {
            var matrix = Model.Move(i, joints[Model.Movers[i]]);
            changed |= matrix != Movers[i];
            Movers[i] = matrix;
        }

        if (!changed && Version > 0)
            return;

        Version++;
        if (Movers.Length > 0)
            Bounds = Model.Bounds.Transform(Movers[0]);
    }
}
