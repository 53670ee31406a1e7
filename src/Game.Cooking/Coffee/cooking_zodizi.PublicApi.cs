using System.Collections;
using System.Numerics;
using CookingScene.Coffee;
using Engine;

public sealed partial class cooking_zodizi
{
    [PublicAPI]
    public static void Guide8() => CoffeeFinish.testwin();

    /// <summary>Sets how many particles an effect gives off along its way; with 0 it gives off none at all.</summary>
    /// <param name="startsize">Their width; -1 leaves it as it is.</param>
    [PublicAPI]
    public static IEnumerator LzPlay(Particles lz, int Count, float startsize)
    {
        if (startsize != -1)
            lz.Width = new Vector2(startsize);

        lz.RateOverDistance = Math.Min(Count, 0);
        if (Count <= 0)
        {
            lz.Rate = Count;
            yield break;
        }

        // The jump to the place where it starts must leave no trail.
        yield return null;
        lz.RateOverDistance = Count;
    }

    /// <summary>For developers: shows how like its pattern the latte art is.</summary>
    [PublicAPI]
    public void testp() => text1?.Text = $"{Finish.SavePng()}";
}
