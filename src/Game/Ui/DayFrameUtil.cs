/*
 * Shows a day as a row of digit images under the parent's "DayFrame" object, rebuilt from nothing
 * on each SetDay call.
 */
using System.Numerics;
using Engine;
using KVX;

/// <summary>Writes the number of a day with pictures of digits.</summary>
public sealed class DayFrameUtil(SceneObject parent, string prefabPath = "", string spritePath = "")
{
    private readonly SceneObject frame = parent.Find("DayFrame")!;
    private readonly string prefab = prefabPath.Length > 0 ? prefabPath : "Prefabs/CatSelection/item_day_num";
    private readonly string sprites = spritePath.Length > 0 ? spritePath : "Sprites/Common/num_g1";

    public void SetDay(int day)
    {
        string digits = day.ToString(System.Globalization.CultureInfo.InvariantCulture);
        var row = frame.Find("Day")!;
        VantorFunction.DestroyAllChild(row);
        // Only three digits move together: day 105 gets -10, day 42 gets 0.
        frame.Get<HorizontalLayout>()?.Spacing = digits.Length == 3 ? -10 : 0;

        foreach (char digit in digits)
        {
            // A prefab that can't be made ends the row early, with the old digits already cleared.
            if (VantorFunction.InstantiatePrefab(prefab) is not { } made)
                return;

            made.SetParent(row, keepPlace: false);
            made.LocalScale = Vector3.One;
            // With the default path, digit 7 loads "Sprites/Common/num_g1/7".
            made.Get<Image>()?.Source = $"{sprites}/{digit}";
        }
    }
}
