using System.Numerics;
using Engine;

namespace MiniGames;

/// <summary>On the sprite of a cat that watches a game and feels with the player.</summary>
public sealed class Onlooker : Component
{
    private const float CheerTime = 0.7f;

    private double cheersUntil;
    private string mood = "";

    /// <summary>The folder of its pictures "calm", "happy" and "worried".</summary>
    public string Moods { get; set; } = "";

    [NotASetting]
    public bool IsWorried { get; set; }

    public void Cheer()
    {
        cheersUntil = World.Time.Now + CheerTime;
        Object.PunchScale(new Vector3(0.1f, 0.14f, 0), CheerTime / 2, 4);
    }

    protected override void Tick()
    {
        string now = World.Time.Now < cheersUntil ? "happy"
            : IsWorried ? "worried"
            : "calm";
        if (now != mood)
            Get<Sprite>()!.Source = Moods + (mood = now);
    }
}
