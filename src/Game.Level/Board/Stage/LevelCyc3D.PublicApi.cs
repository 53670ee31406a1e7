/*
 * Stands pictures of a drink and a food on the counter as sprites under the stage's own object,
 * where Serve makes templates at DishPlaces instead.
 */
using System.Numerics;
using Engine;

public sealed partial class LevelCyc3D
{
    /// <summary>What stands on the counter.</summary>
    private const int Drink = 1, Food = 2;

    /// <param name="zodiziOrBread">1 for the drink, 2 for the food.</param>
    [PublicAPI]
    public void CreatPlateOnMode2(int zodiziOrBread, string foodId)
    {
        // Any number but 1 or 2 places nothing.
        if (zodiziOrBread == Drink)
            LevelZodizi = Plate("cof", 1.5f, foodId);
        if (zodiziOrBread == Food)
            LevelBread = Plate("bread", -1.2f, foodId);
    }

    [PublicAPI]
    public void test1()
    {
        // The id 1 is no clerk's, so new/cust1, new/cust01, cust1 and cust01 are tried in turn
        // before a random guest.
        CreatCustOnMode2("1");
        CreatCatOnMode2("2");
        CreatPlateOnMode2(Drink, "0");
    }

    [PublicAPI]
    private SceneObject Plate(string name, float x, string foodId)
    {
        var plate = new SceneObject(name, Object, World) { LocalPosition = new Vector3(x, 4.2f, -1) };
        plate.Add<Sprite>().Picture = LoadSprite("Cooking/cookingimg/侧面/" + foodId);
        return plate;
    }
}
