using System.Numerics;

namespace CookingScene;

/// <summary>
/// What is said while an order is packed. The customer's verdict comes with the delivery; this hints at it, as who has just drawn a cat
/// wants to hear something now.
/// </summary>
internal static class PackingWords
{
    /// <summary>Lifts the words over the dish, so that the packing can be seen.</summary>
    private const float AboveDish = 560;

    /// <param name="box">Isn't needed any more after the packing.</param>
    /// <param name="score">Of 100, as the customer will give it.</param>
    public static void Say(msgbox box, int score)
    {
        box.Object.LocalPosition += new Vector3(0, AboveDish, 0);
        box.PlayMsgbox(For(score));
    }

    private static string For(int score) => score switch
    {
        > 90 => "骑手看了一眼，说今天骑慢点",
        > 70 => "不错，路上别晃就更好了",
        > 50 => "先盖上盖子，再叫骑手",
        _ => "骑手问：这个……真送？",
    };
}
