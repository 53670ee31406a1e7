/*
 * Answers questions about the visitor from customerInfo and the order, and shows the like popup or
 * removes the bubble on request. Destroy hides the inherited method and leaves the visitor itself
 * in place.
 */
using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

public sealed partial class VisitorController
{
    [PublicAPI]
    public IEnumerator ShowLikeTipAsync(float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        ShowLikeTip();
    }

    /// <summary>
    /// Shows nothing outside NormalLevel or without a prefab, since MakeLikeTip then returns null.
    /// </summary>
    [PublicAPI]
    public void ShowLikeTip() => MakeLikeTip(new Vector3(2.4f, -1, -1));

    [PublicAPI]
    public bool IsDoublePrice() => Cats.IsCanStartSkill(PetSkillEnum.DoublePrice);

    [PublicAPI]
    public int GetLevel() => customerInfo.visitorInfo.foodLevel;

    [PublicAPI]
    public string GetFood() => customerInfo.visitorInfo.food;

    [PublicAPI]
    public float GetTip() => customerInfo.getTip;

    /// <summary>
    /// Hands out the live object, so a caller's changes reach the visitor.
    /// </summary>
    [PublicAPI]
    public CookVisitorInfo GetVisitorInfo() => customerInfo;

    [PublicAPI]
    public string GetCookingVisitorFormula() => Ordered.FirstDrink?.formula ?? "";

    [PublicAPI]
    public int GetCookingVisitorOrder() => customerInfo.visitorInfo.visitOrder;

    /// <summary>Removes the visitor's bubble.</summary>
    [PublicAPI]
    public new void Destroy() => DestoryBubble();
}
