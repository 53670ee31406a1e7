using System.Collections;
using Engine;

namespace GameScene;

public sealed partial class GameCanvasController
{
    private static CatsController Cats => CatsController.Instance;

    /// <summary>Shows or hides the board and the cats beside it, after some seconds.</summary>
    [PublicAPI]
    public IEnumerator ShowGameAreaRootAsync(bool show, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        var cats = Cats;
        foreach (var part in (SceneObject?[])[gameAreaRoot, cats.GetSkillCatGameObject(), cats.GetTalentCatGameObject()])
            part.Alive()?.ActiveSelf = show;
    }

    /// <summary>Shows or hides the counter and its visitor, after some seconds.</summary>
    [PublicAPI]
    public IEnumerator ShowCookingAreaRootAsync(bool show, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
        cookingAreaRoot.Alive()?.ActiveSelf = show;
        Visitors.GetVisitorGameObject(false)?.ActiveSelf = show;
    }
}
