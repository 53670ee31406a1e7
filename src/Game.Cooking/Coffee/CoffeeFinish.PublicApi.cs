namespace CookingScene.Coffee;

public sealed partial class CoffeeFinish
{
    /// <summary>Ends the run as won, without any verdict.</summary>
    [PublicAPI]
    public static void testwin() => CookingRun.Win();
}
