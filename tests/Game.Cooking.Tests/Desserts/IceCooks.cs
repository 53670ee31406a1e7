/*
 * Plays the steps of ice cream and popsicle recipes with the pointer. The base cook hands each
 * step to Do, which turns it into drags, taps and strokes at the things of the open kitchen. Both
 * cooks read the state of the cup or mould again as they go, so that the next ball or layer
 * depends on what is already there. Did tells a listener when a stage of the work is reached.
 */
using System.Numerics;
using CookingScene;

namespace Game.Tests.Desserts;

public sealed class IcecreamCook(JourneyPlayer player) : DessertCook(player)
{
    /// <summary>
    /// Offsets from the middle of the plate, one for each of seven balls, taken in order by the
    /// number of balls that already lie there.
    /// </summary>
    private static readonly Vector2[] plateSpots =
    [
        new(-0.34f, -0.1f), new(-0.34f, 0.4f), new(0.34f, -0.1f), new(0.34f, 0.4f), new(-0.53f, -0.44f), new(0, -0.5f), new(0.53f, -0.44f),
    ];

    private IcecreamCup Cup => ((cooking_Icecream)Kitchen).CupObj;

    protected override void Do(string step)
    {
        switch (step)
        {
            case "选餐具":
                Drag(Middle(Numbered(Wanted(1, 6), "容器")), new Vector2(-0.5f, -2.5f));
                break;
            case "奶油":
                foreach (var (id, amount) in Amounts.Where(entry => entry.Key > 410))
                    Fill(id, amount);
                break;
            case "坚果" or "彩糖" or "椰蓉":
                // Seven points of the stroke go to each unit of the amount, so an amount of 3
                // shakes for 21 points around the peak.
                int shaker = Sprinkles.ForIces(step).Ingredient;
                InCloseUp(shaker, () => Stroke(Enumerable.Range(0, 7 * Amounts[shaker])
                    .Select(tick => OnEllipse(Cup.Peak, 0.25f, tick / 45f))));
                break;
            default:
                // Fruit ids start at 20 in the order of FruitBowl.Names, and the close-up tool has
                // the id of the fruit plus 100.
                int fruit = 20 + FruitBowl.Names.ToList().IndexOf(step);
                InCloseUp(100 + fruit, () => Enumerable.Repeat(Cup.Peak, Amounts[fruit]).ToList().ForEach(Tap));
                break;
        }
    }

    private void Fill(int id, int amount)
    {
        // Ids from 417 on are soft serve: 417 takes the dish to nozzle 1. Lower ones are tubs, so
        // 414 taps tub 4.
        if (id > 416)
        {
            Drag(Dish, Middle(Numbered(id - 416, "冰淇淋机嘴")));
            Player.Wait(3);
            Did?.Invoke("奶油 begun");
            Player.WaitUntil(() => !Kitchen.IsBusy, "the soft-serve");
            return;
        }

        Tap(Numbered(id - 410, "奶油"));
        for (int i = 0; i < amount; i++)
            Tap(Dish + (Cup.IsPlate ? plateSpots[Cup.CreamCount] : new Vector2(0, 0.2f)));

        Did?.Invoke($"tub {id}");
        Tap(Kitchen.gobackCollider);
    }
}

public sealed class PopsicleCook(JourneyPlayer player) : DessertCook(player)
{
    private static readonly Vector2 mould = new(0, -1.5f);

    private int Layers => ((cooking_Popsicle)Kitchen).Mould.CreamLayer;

    protected override void Do(string step)
    {
        switch (step)
        {
            case "奶油":
                // One stroke pours one colour, which may fill several layers; the loop fetches
                // further bags until the mould is full.
                while (Layers < PopsicleMould.Layers)
                    Stroke(Pour(Colour(Layers)));
                break;
            case "雪糕棒":
                Drag(Middle(Tool(307)), mould);
                break;
            case "冷冻":
                Drag(Dish, new Vector2(-2.5f, 3));
                Player.Wait(1.5);
                Did?.Invoke("冷冻 begun");
                Player.WaitUntil(() => !Kitchen.OffTool, "the freezer");
                break;
            default:
                int shaker = Sprinkles.ForIces(step).Ingredient;
                InCloseUp(shaker, () => Stroke(Enumerable.Range(0, 6 * Amounts[shaker])
                    .Select(tick => Dish + new Vector2(0.35f * MathF.Sin(tick / 7f), 0.42f * MathF.Cos(tick / 19f)))));
                break;
        }
    }

    /// <summary>
    /// The last digit of the wanted id is the colour: layer 0 looks among 10 to 15, and 14 gives
    /// colour 4, which is tool 305.
    /// </summary>
    private int Colour(int layer) => Wanted(10 * layer + 10, 10 * layer + 15) % 10;

    /// <summary>Holds a bag over the mould, and lets go while the last layer of its colour rises.</summary>
    private IEnumerable<Vector2> Pour(int colour)
    {
        var bag = Middle(Tool(301 + colour));
        int before = Layers;
        for (int i = 0; i <= 8; i++)
            yield return Vector2.Lerp(bag, mould, i / 8f);

        // Points are made only when the stroke asks for them, so each check sees the mould as it
        // has filled so far.
        for (int tick = 0; Layers < PopsicleMould.Layers && Colour(Layers) == colour; tick++)
        {
            if (tick > 120 && Layers == before)
                throw Player.Stuck("the bag doesn't pour");

            yield return mould;
        }

        Did?.Invoke($"bag {colour}");
    }
}
