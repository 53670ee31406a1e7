using System.Collections;
using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.

/// <summary>Sizes the fish by how full the pond is, and lets one of them leap now and then: the fuller, the more often.</summary>
public sealed class fishpond : Component
{
    private const int Shapes = 10;
    private const float Middle = 4;
    private const float Rest = 1.5f;

    private float oldv = -1;
    private string[] pictures = [];

    public fishpond() => SetFishList("4001,4002,4003");

    /// <summary>Holds the fish shapes in the water.</summary>
    public SceneObject fishobj { get; set; } = null!;

    /// <summary>The splash.</summary>
    public Particles lz1 { get; set; } = null!;

    public SceneObject jumpobj { get; set; } = null!;

    public Sprite jumpimg { get; set; } = null!;

    public Timeline jumpAC { get; set; } = null!;

    /// <summary>The folder of the leaping fish's pictures, which are named by their ids.</summary>
    public string fishimg { get; set; } = "Yard/Crop/";

    /// <summary>How full the pond is, from 0 to 1.</summary>
    public float PondVolume { get; private set; }

    /// <summary>The ids of the fish that may leap, with commas between them.</summary>
    public string fishlist { get; private set; } = "";

    /// <summary>A place in the water, in the pond's own space.</summary>
    public static Vector3 AnyPlace(Random random, float z) => new(random.Next(0, 800) / 100f, random.Next(50, 400) / 100f, z);

    public void SetFishList(string ids)
    {
        fishlist = ids;
        pictures = [.. ids.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(id => fishimg + id)];
    }

    public void SetVolume(float volume)
    {
        PondVolume = Math.Clamp(volume, 0, 1);
        if (PondVolume == oldv)
            return;

        oldv = PondVolume;

        for (int i = 0; i < Shapes; i++)
        {
            int percent = i < PondVolume * Shapes ? World.Random.Next(70, 100) : World.Random.Next(30, 50);
            fishobj.Children[i].LocalScale = new Vector3(percent / 100f);
        }
    }

    protected override void Started() => Run(JumpRun());

    private IEnumerator JumpRun()
    {
        var rest = Wait.Seconds(Rest);
        while (true)
        {
            if (PondVolume > 0)
            {
                int emptiness = (int)((1 - PondVolume) * 100);
                yield return Wait.Seconds((World.Random.Next(emptiness, 3 * emptiness) / 20f) + (World.Random.Next(200) / 100f));

                // A harvest may have emptied the pond meanwhile. Then no fish leaps until it fills again.
                if (pictures.Length > 0)
                    Jump();
            }

            yield return rest;
        }
    }

    private void Jump()
    {
        var at = AnyPlace(World.Random, 0.2f);
        float size = World.Random.Next(50, 80) / 100f;
        jumpimg.Source = pictures[World.Random.Next(pictures.Length)];
        jumpobj.LocalPosition = at;
        jumpobj.LocalScale = new Vector3(at.X > Middle ? size : -size, size, size);
        jumpAC.Replay();
        lz1.Play();
    }
}
