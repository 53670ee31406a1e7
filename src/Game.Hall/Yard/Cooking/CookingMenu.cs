/*
 * Lets the player pull a recipe book down and browse it in two steps: an index of materials, cat
 * foods or snacks, then the recipes behind the entry that was clicked. Started loads the player's
 * recipes into known and wires the buttons. Each tab method hands ShowIndex its entries, a number
 * of places and a function that finds the recipes for one entry, and a click passes that
 * function's result to ShowFormulas. Separately, cookingMenuState decides what the rope does, and
 * the two panel coroutines keep it at Moving until their animation is over.
 */
using System.Collections;
using System.Numerics;
using Engine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The book of the recipes that the player knows. It hangs above the screen, and a rope pulls it down and up.</summary>
public sealed partial class CookingMenu : Component
{
    private const float MenuInPos = 0;
    private const float StringHidePos = -600, StringInPos = -730, StringOutPos = -900;

    private static readonly Vector3 menuOutPos = GetMenuPos(1080, 1920);

    private List<Formula> known = [];
    private State cookingMenuState = State.Up;

    private enum State
    {
        Moving,
        Up,
        Down,
    }

    private SceneObject Rope => Object.Need("string");

    /// <summary>Shows the rope after the dialog has opened.</summary>
    public void DelayCookingMenuOn() => After(0.5f, () => Rope.MoveYTo(StringOutPos, 0.5f).Ease(Ease.InOutBack));

    /// <summary>The position of the hidden book, for a screen of this size.</summary>
    public static Vector3 GetMenuPos(float width, float height)
    {
        // Half the screen's height, in units where the width is 1080. For 1080 x 1920 this is 960,
        // the divisor is 1 and the clamp gives 140, so y is 960 + 800 + 140 = 1900. A 1536 x 2048
        // screen has a ratio below 1.6 and gets 720 / 0.8 + 800 + 140 = 1840.
        float half = 1080 / width * height * 0.5f;
        float divisor = height / width < 1.6f ? 0.8f : 1;
        return new Vector3(0, half / divisor + 800 + Math.Clamp(1200 - half, 0, 140), 0);
    }

    public void InitData() => SeclectByMaterial();

    protected override void Started()
    {
        Object.LocalPosition = menuOutPos;
        // OfType drops nulls, so a rule whose lookup gives null is left out of the book. The list
        // has to be filled before SeclectByMaterial runs below, as that reads it.
        known =
            [.. Instance.PlayerData!.bag.ownedCookingRules.Select(rule => Util.GetListDataById(rule.id, Instance.CookingEditData?.datas))
                .OfType<ClientDefine.Editor.CookingProperty>()
                .Select(row => new Formula(Foodstuff.Of(row.materials1), Foodstuff.Of(row.materials2)))];
        Rope.Get<Button>().AddClickMethod(RopeUp);
        Object.Need<Button>("back").AddClickMethod(GoBack);
        Object.Need<Button>("cookingMenuMode/ByMaterial").AddClickMethod(SeclectByMaterial);
        Object.Need<Button>("cookingMenuMode/ByCatFood").AddClickMethod(SeclectByCatFood);
        Object.Need<Button>("cookingMenuMode/BySnacks").AddClickMethod(SeclectBySnacks);
        SeclectByMaterial();
    }

    private void RopeUp()
    {
        if (cookingMenuState == State.Up)
            Run(CookingMenuPanelIn());
        else if (cookingMenuState == State.Down)
            Run(CookingMenuPanelOut());
    }

    private IEnumerator CookingMenuPanelIn()
    {
        // Set before the first wait, so that during the 1.5 seconds of animation another pull
        // matches neither branch in RopeUp, and GoBack does nothing either.
        cookingMenuState = State.Moving;
        Object.MoveYTo(MenuInPos, 1).Ease(Ease.InOutBack);
        Object.Need<Image>("veil").FadeTo(0.85f, 0.4f).After(0.8f);
        // The rope stays out of the way while the book comes down. ShowRope brings it back with
        // its new label.
        Rope.MoveYTo(StringHidePos, 0.2f).Ease(Ease.Linear);
        yield return Wait.Seconds(1);
        yield return ShowRope("收起", StringInPos);
        cookingMenuState = State.Down;
    }

    private IEnumerator CookingMenuPanelOut()
    {
        cookingMenuState = State.Moving;
        Object.MoveYTo(menuOutPos.Y, 1).Ease(Ease.InOutBack);
        Object.Need<Image>("veil").FadeTo(0, 0.4f);
        yield return Wait.Seconds(1);
        yield return ShowRope("食谱", StringOutPos);
        cookingMenuState = State.Up;
    }

    /// <summary>
    /// Returns a wait as long as the move, so a coroutine that yields it goes on when the rope is
    /// in place.
    /// </summary>
    private Wait ShowRope(string label, float place)
    {
        Rope.Write("Image/Text", label);
        Rope.MoveYTo(place, 0.5f).Ease(Ease.InOutBack);
        return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// The index keeps its entries while the recipes are shown, so switching the page is enough to
    /// return to it.
    /// </summary>
    private void GoBack()
    {
        if (cookingMenuState == State.Down)
            ShowPage(isIndex: true);
    }

    /// <summary>
    /// Turns each match round so that the chosen material stands first: for a recipe of A and B, a
    /// click on B lists B and A, sorted by the partner. The places count all vegetables and fish in
    /// the game data, so materials without a known recipe show as locked.
    /// </summary>
    private void SeclectByMaterial() => ShowIndex("ByMaterial",
        known.SelectMany(formula => new[] { formula.First, formula.Second }),
        Instance.VegetableEditData!.datas.Count + Instance.FishEditData!.datas.Count,
        material => known.Where(formula => formula.First == material || formula.Second == material)
            .Select(formula => new Formula(material, formula.First == material ? formula.Second : formula.First))
            .OrderBy(formula => Place(formula.Second)));

    // Lists the recipes by cat food. All foods that can be cooked are shown from the start.
    private void SeclectByCatFood() => ShowIndex("ByCatFood",
        Instance.CookingEditData!.datas.Where(row => row.foodid is not ("" or "0"))
            .Select(row => new Foodstuff(Foodstuff.CatFood, row.foodid)),
        0, Making);

    /// <summary>
    /// A recipe whose foodid is empty or "0" makes a snack, and each such recipe gets a place.
    /// </summary>
    private void SeclectBySnacks() => ShowIndex("BySnacks",
        known.Select(formula => formula.Dish).Where(dish => dish.Kind == Foodstuff.Snack),
        Instance.CookingEditData!.datas.Count(row => row.foodid is "" or "0"), Making);

    /// <summary>
    /// The best yield comes first: recipes that give 3, 5 and 4 are listed as 5, 4, 3.
    /// </summary>
    private IEnumerable<Formula> Making(Foodstuff dish) =>
        known.Where(formula => formula.Dish == dish).OrderByDescending(formula => formula.Result.foodCount1);

    /// <summary>
    /// Sorts by kind and then by the id as a number, since as text "10" would come before "9".
    /// </summary>
    private static (int, int) Place(Foodstuff thing) => (thing.Kind, Cell.Number(thing.Id));

    /// <param name="places">The number of all entries. Those that weren't found yet are shown as locked.</param>
    private void ShowIndex(string tab, IEnumerable<Foodstuff> found, int places, Func<Foodstuff, IEnumerable<Formula>> formulasOf)
    {
        foreach (var button in Object.Need("cookingMenuMode").Children)
            button.LightTab(button.Name == tab);

        ShowPage(isIndex: true);
        // Distinct compares kind and id, so a material used in several recipes is listed once.
        var entries = found.Distinct().OrderBy(Place).ToList();
        // With 40 places and 12 entries, cells 0 to 11 can be clicked and 28 are locked. The
        // maximum keeps entries from being cut off when places is smaller, as with the 0 for cat
        // food.
        Object.Need<GridView>("ChooseTargetPanel/SelectScroll").Show(Math.Max(places, entries.Count), cell =>
        {
            var button = cell.Get<Button>()!;
            button.Interactive = cell.Index < entries.Count;
            // Without this, filling the same cell again would add a second handler to the first.
            button.Clicked.Clear();
            // The entry is looked up at the click. A locked cell has an index beyond entries, so
            // Interactive has to stay false for it.
            button.AddClickMethod(() => ShowFormulas([.. formulasOf(entries[cell.Index])]));

            if (button.Interactive)
                ThingCell.SetItemPicture(cell.Object, entries[cell.Index].Ware, entries[cell.Index].Id);
            else
                ThingCell.SetItemPicture(cell.Object, World.Pictures.Load("Hall/Yard/unknown"), "???");
        });
    }

    private void ShowFormulas(List<Formula> formulas)
    {
        ShowPage(isIndex: false);
        // Cat foods are listed even when no known recipe makes them, so this list can be empty.
        Object.Need("DisplayPanel/noFormula").ActiveSelf = formulas.Count == 0;
        Object.Need<ListView>("DisplayPanel/SelectScroll").Show(formulas.Count, row =>
        {
            var formula = formulas[row.Index];
            SetFormulaItemInfo("item1", formula.First);
            SetFormulaItemInfo("item3", formula.Second);
            SetFormulaItemInfo("item5", formula.Dish);
            ThingCell.SetItemNum(row.Object.Need("item5"), formula.Result.foodCount1 > 0 ? formula.Result.foodCount1 : null);

            void SetFormulaItemInfo(string cell, Foodstuff thing) => ThingCell.SetItemPicture(row.Object.Need(cell), thing.Ware, thing.Id);
        });
    }

    private void ShowPage(bool isIndex)
    {
        Object.Need("ChooseTargetPanel").ActiveSelf = isIndex;
        Object.Need("DisplayPanel").ActiveSelf = Object.Need("back").ActiveSelf = !isIndex;
    }

    /// <summary>
    /// Two materials and what they give. Result is computed once, on construction, so swap
    /// materials with a new Formula; a "with" copy would keep the old Result.
    /// </summary>
    private sealed record Formula(Foodstuff First, Foodstuff Second)
    {
        public ClientDefine.Store.CatPanOwnedInfo Result { get; } = Foodstuff.Cook(First, Second, 1);

        public Foodstuff Dish => Foodstuff.In(Result);
    }
}
