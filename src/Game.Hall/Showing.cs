using System.Collections;
using System.Numerics;
using Engine;

namespace Review;

/// <summary>Fills the widgets of the hall's popups, and animates results.</summary>
internal static class Showing
{
    private const int CountingSteps = 50;

    /// <summary>Sets the text at a path below an object, and returns the text's object.</summary>
    public static SceneObject Write(this SceneObject root, string path, string words)
    {
        var text = root.Need<Text>(path);
        text.Text = words;
        return text.Object;
    }

    /// <summary>Sets the image at a path below an object. Without a picture the image is hidden, as it would be a plain patch.</summary>
    public static SceneObject Draw(this SceneObject root, string path, Picture? picture)
    {
        var image = root.Need<Image>(path);
        image.Picture = picture;
        image.IsOn = picture != null;
        return image.Object;
    }

    public static void LightTab(this SceneObject tab, bool isChosen) => tab.Get<Image>()!.Source = isChosen ? "Ui/TabOn" : "Ui/Tab";

    public static string Signed(this int change) => change < 0 ? $"{change}" : $"+{change}";

    /// <summary>Turns rays slowly, and lets them grow and shrink between two sizes.</summary>
    public static void Shine(this SceneObject rays, float from, float to)
    {
        rays.LocalScale = new Vector3(from);
        rays.ScaleTo(to, 1).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        rays.TurnTo(new Vector3(0, 0, -359), 7).Relative().Ease(Ease.Linear).Loop();
    }

    /// <summary>Counts a text up from 0, more and more slowly.</summary>
    public static Routine CountUp(this Text text, long target, string prefix = "")
    {
        return text.Run(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(0.3f);
            for (int step = 1; step <= CountingSteps; step++)
            {
                text.Text = prefix + Math.Min(target, Math.Max(step, target * step / CountingSteps));
                yield return Wait.Seconds(step * 0.001f);
            }
        }
    }
}
