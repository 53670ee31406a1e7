using Engine;

namespace Gallery;

/// <summary>What shows an order at the counter, without the level.</summary>
public static class OrderSamples
{
    public static void Tip(CookingTipInfo order)
    {
        Samples.EndPreparing();
        var card = World.Current.Templates.Make("Prefabs/PlayGameScene/CookingTip", Stand(new Canvas()));
        card.Get<CookingTip>()!.ShowCookingTip(order);
    }

    public static void Lesson(UnLockZodiziInfo lesson)
    {
        HallPlayer.Make();
        var place = Stand(new Camera { Size = 3 });
        var drinks = new SceneObject("UnLockZodizi", place) { LocalPosition = new(0, 0, 10) };
        new SceneObject("ZodiziName", drinks).Add<WorldText>();
        drinks.Add<UnLockZodizi>().ShowUnLockZodiziTip(lesson, 0);
    }

    private static SceneObject Stand(Component component)
    {
        var place = new SceneObject("Counter");
        place.Add(component);
        return place;
    }
}
