using Engine;

namespace Review;

/// <summary>What the rows of tasks and of achievements share: their order and their bar of progress.</summary>
internal static class ClaimRows
{
    /// <summary>The smallest filled part of a bar that still has round ends.</summary>
    private const float LeastShare = 38f / 194;

    /// <summary>Sorts entries by how near they are to their reward.</summary>
    public static (bool, int, int) Urgency(int current, int need) => (current < need, -current, need);

    public static void ShowTaskProgress(this SceneObject panel, int current, int need)
    {
        int done = Math.Min(current, need);
        panel.Write("progessPanel/count", $"{done}/{need}");
        panel.Need<Image>("progessPanel/progessBg/progess").FillAmount = done <= 0 ? 0 : MathF.Max(LeastShare, (float)done / need);
    }
}
