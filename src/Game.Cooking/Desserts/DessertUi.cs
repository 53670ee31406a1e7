using Engine;

namespace CookingScene;

/// <summary>The places in the <c>UIObj</c> list of a dessert kitchen's form.</summary>
public enum DessertUi
{
    Curtain,
    HelpHand,
    MessageBox,
    InPlay,
    Leave,
    CookAgain,
    Share,
    Guild,
    SharePanel,
    Exit,
}

public static class DessertUiSlots
{
    public static SceneObject Ui(this DessertKitchen kitchen, DessertUi slot) => kitchen.UIObj[(int)slot];
}
