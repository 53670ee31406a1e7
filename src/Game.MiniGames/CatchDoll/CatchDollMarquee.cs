/*
 * Cycles four light pictures over the sprites below its object, one step per quarter second, by
 * raising a shared shift that is added to each lamp's index.
 */
using Engine;

namespace CatchDollScene;

/// <summary>The running lights; its children are the lamps.</summary>
public sealed class CatchDollMarquee : Component
{
    private const float WaitTime = 0.25f;

    private static readonly string[] lightSprs = [.. Enumerable.Range(0, 4).Select(colour => $"CatchDollScene/Textures/light_{colour}")];

    private List<Sprite> lightR = [];
    private float nowTime;
    private int shift;

    protected override void Started()
    {
        lightR = Object.GetAllBelow<Sprite>();
        Light();
    }

    protected override void Tick()
    {
        nowTime += World.Time.Delta;
        if (nowTime <= WaitTime)
            return;

        // Subtracting keeps the time left over, so the steps do not drift as they would after a
        // reset to 0.
        nowTime -= WaitTime;
        shift = (shift + 1) % lightSprs.Length;
        Light();
    }

    /// <summary>
    /// Neighbouring lamps differ by one picture: with a shift of 2, lamp 3 shows picture 1, as 5 %
    /// 4 is 1.
    /// </summary>
    private void Light()
    {
        for (int lamp = 0; lamp < lightR.Count; lamp++)
            lightR[lamp].Source = lightSprs[(lamp + shift) % lightSprs.Length];
    }
}
