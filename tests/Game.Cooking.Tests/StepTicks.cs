using Engine;

namespace Game.Tests;

internal static class StepTicks
{
    /// <summary>Whether the recipe shows the step without a tick.</summary>
    public static bool IsOpen(this StepList steps, string step) =>
        Array.IndexOf(steps.ListStr, step) is >= 0 and var place && !steps.Content.Children[place].Need<Image>("Image").IsOn;
}
