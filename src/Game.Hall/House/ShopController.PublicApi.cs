using Engine;

namespace Review;

public sealed partial class ShopController
{
    /// <summary>Turns to a tab as if the player had tapped it.</summary>
    [PublicAPI]
    public void OnclickTab(int tab) =>
        Object.Need<Toggle>(tab == TeachTab ? "buttonPanel/teachButton" : "buttonPanel/challengButton").Click();
}
