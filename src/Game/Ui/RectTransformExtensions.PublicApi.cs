/*
 * Tests and sets places by preset, from the tables that SetAnchor uses; a preset without an entry
 * matches nothing and changes nothing.
 */
using Engine;

public static partial class RectTransformExtensions
{
    [PublicAPI]
    public static bool IsAnchor(this Rect source, AnchorPresets allign) => AnchorsOf(allign) == (source.AnchorMin, source.AnchorMax);

    [PublicAPI]
    public static void SetPivot(this Rect source, PivotPresets preset)
    {
        if (Enum.IsDefined(preset))
            source.Pivot = Ninth((int)preset);
    }
}
