/*
 * Draws one honey stroke on a dish and checks it in two ways: by the count of the topping and by
 * three pixels of a captured picture, first while drawing, then at rest, then after the dish has
 * moved.
 */
using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

public class ToppingTests
{
    [Fact]
    public void A_stroke_is_counted_by_its_length_and_seen_while_it_is_drawn_at_rest_and_after_the_dish_has_moved()
    {
        Modules.GameModule.LoadAll();
        using var world = new World(GameContent.Index) { Strict = true };
        var camera = new SceneObject("camera") { LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        camera.Size = 1;
        var dish = new SceneObject("dish") { LocalScale = new Vector3(0.3f) };
        var honey = world.Templates.Make("Cooking/Frying/Toppings/lz5", dish).Get<Topping>()!;
        Assert.Equal("...", Seen());

        honey.JumpTo(new Vector3(-0.5f, 0, 0));
        honey.RateOverDistance = 100;
        honey.Nozzle = new Vector3(0.005f, 0, 0);
        world.Tick();
        // The nozzle runs from -0.5 to 0.005, a length of 0.505, and at 100 per unit that makes 50
        // whole pieces.
        Assert.Equal(50, honey.Count);
        Assert.Equal("##.", Seen());

        honey.Stop();
        Assert.Equal("##.", Seen());
        dish.Position += new Vector3(0.5f, 0, 0);
        Assert.Equal(".##", Seen());

        // What the stroke lies on is seen, but is no topping.
        honey.LayBase(new Vector3(-0.48f, 0, 0), 2);
        Assert.Equal("###", Seen());
        Assert.Equal(50, honey.Count);

        string Seen()
        {
            using var shot = world.Renderer.Capture(camera, 200, 200);
            // With 100 pixels to a unit, the columns 52, 100 and 148 look at x = -0.48, 0 and
            // 0.48.
            return string.Concat(((int[])[52, 100, 148]).Select(x => shot.GetPixel(x, 100) is { Alpha: 255, Red: > 240 } ? '#' : '.'));
        }
    }
}
