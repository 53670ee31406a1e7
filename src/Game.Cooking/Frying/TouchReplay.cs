using System.Globalization;

namespace CookingScene;

/// <summary>Plays the log of a <see cref="TouchRecorder"/> back in the doughnut kitchen, with its pauses.</summary>
public sealed partial class TouchReplay(cooking_Fried kitchen)
{
    private static float[] Numbers(string field)
    {
        float[] numbers = Array.ConvertAll(field.Split(','),
            text => float.TryParse(text, CultureInfo.InvariantCulture, out float x) ? x : float.NaN);
        return numbers.All(float.IsFinite) ? numbers : [];
    }
}
