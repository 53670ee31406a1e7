using System.Numerics;

namespace Engine;

public readonly record struct VolumeHit(Volume Volume, Vector3 Point, float Distance);

/// <summary>The boxes and spheres of the 3D scene. They don't push each other; rays find them, and overlaps are reported.</summary>
public sealed class VolumeWorld
{
    private static readonly Comparison<VolumeHit> nearFirst = (a, b) => a.Distance.CompareTo(b.Distance);

    private readonly List<Volume> volumes = [];
    private readonly HashSet<(Volume, Volume)> touching = [];
    private readonly List<(Volume A, Volume B, bool Entered)> news = [];
    private int lastId;

    internal bool HasChanged { get; set; }

    /// <summary>Brings moves of scene objects to the volumes; runs before every update and ray.</summary>
    internal Action? BeforeUse { get; set; }

    public Volume Create()
    {
        var volume = new Volume(this, ++lastId);
        volumes.Add(volume);
        return volume;
    }

    /// <summary>All volumes that a ray enters, nearest first. The caller's list is emptied first.</summary>
    public int Cast(Ray ray, float length, List<VolumeHit> hits, uint layers = uint.MaxValue)
    {
        BeforeUse?.Invoke();
        hits.Clear();

        foreach (var volume in volumes)
        {
            if (volume.Enabled && (layers & (1u << volume.Layer)) != 0)
            {
                float way = volume.Bounds.Cast(ray);
                if (way >= 0 && way <= length)
                    hits.Add(new VolumeHit(volume, ray.At(way), way));
            }
        }

        hits.Sort(nearFirst);
        return hits.Count;
    }

    /// <summary>Raises the events for overlaps that have begun or ended since the last call.</summary>
    public void TellOverlaps()
    {
        BeforeUse?.Invoke();
        if (!HasChanged)
            return;

        HasChanged = false;
        FindParted();
        FindMet();

        foreach (var volume in volumes)
        {
            volume.HasChanged = false;
        }

        for (int i = 0; i < news.Count; i++)
        {
            var (a, b, entered) = news[i];
            TellOne(a, b, entered);
            TellOne(b, a, entered);
        }

        news.Clear();
    }

    internal void Forget(Volume volume) => volumes.Remove(volume);

    private static void TellOne(Volume receiver, Volume other, bool entered)
    {
        if (!receiver.IsDestroyed)
            receiver.Tell(entered, other);
    }

    private static bool Touch(Volume a, Volume b) =>
        a.Enabled && b.Enabled && (a.IsTrigger || b.IsTrigger) && a.Bounds.Overlaps(b.Bounds);

    private void FindParted()
    {
        foreach (var pair in touching)
        {
            var (a, b) = pair;
            if ((a.HasChanged || b.HasChanged) && !Touch(a, b))
            {
                news.Add((a, b, false));
                touching.Remove(pair);
            }
        }
    }

    private void FindMet()
    {
        foreach (var a in volumes)
        {
            if (!a.HasChanged || !a.Enabled)
                continue;

            foreach (var b in volumes)
            {
                if (a != b && (a.IsWatched || b.IsWatched) && Touch(a, b) && touching.Add(a.Id < b.Id ? (a, b) : (b, a)))
                {
                    news.Add((a, b, true));
                }
            }
        }
    }
}
