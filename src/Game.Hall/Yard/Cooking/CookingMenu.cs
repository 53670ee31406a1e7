using System.Collections;
using Engine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

namespace Review;

/// <summary>The book of the recipes that the player knows. It hangs above the screen, and its rope pulls it down and up.</summary>
public sealed class CookingMenu : Component
{
    private const float MenuInPos = 0, MenuOutPos = 1900;
    private const float StringHidePos = -600, StringInPos = -730, StringOutPos = -900;

    private List<Formula> known = [];
    private bool isDown, isMoving;

    private SceneObject Rope => Object.Need("string");

    /// <summary>Lets the rope come into sight.</summary>
    public void LowerRope() => Rope.MoveYTo(StringOutPos, 0.5f).Ease(Ease.InOutBack);

    protected override void Started()
    {
        known = [.. Instance.PlayerData!.bag.ownedCookingRules.Select(rule => Util.GetListDataById(rule.id, Instance.CookingEditData?.datas))
            .OfType<ClientDefine.Editor.CookingProperty>().Select(row => new Formula(Foodstuff.Of(row.materials1), Foodstuff.Of(row.materials2)))];
        Rope.Get<Button>().AddClickMethod(RopeUp);
        Object.Need<Button>("back").AddClickMethod(() => ShowPage(isIndex: true));
        Object.Need<Button>("cookingMenuMode/ByMaterial").AddClickMethod(SeclectByMaterial);
        Object.Need<Button>("cookingMenuMode/ByCatFood").AddClickMethod(SeclectByCatFood);
        Object.Need<Button>("cookingMenuMode/BySnacks").AddClickMethod(SeclectBySnacks);
        SeclectByMaterial();
    }

    private void RopeUp()
    {
        if (!isMoving) Run(Move());
    }

    private IEnumerator Move()
    {
        (isMoving, isDown) = (true, !isDown);
        Object.MoveYTo(isDown ? MenuInPos : MenuOutPos, 1).Ease(Ease.InOutBack);
        Object.Need<Image>("veil").FadeTo(isDown ? 0.85f : 0, 0.4f).After(isDown ? 0.8f : 0);
        if (isDown) Rope.MoveYTo(StringHidePos, 0.2f).Ease(Ease.Linear);
        yield return Wait.Seconds(1);
        Rope.Write("Image/Text", isDown ? "收起" : "食谱");
        Rope.MoveYTo(isDown ? StringInPos : StringOutPos, 0.5f).Ease(Ease.InOutBack);
        yield return Wait.Seconds(0.5f);
        isMoving = false;
    }

    private void SeclectByMaterial() => ShowIndex("ByMaterial",
        known.SelectMany(formula => new[] { formula.First, formula.Second }),
        Instance.VegetableEditData!.datas.Count + Instance.FishEditData!.datas.Count,
        material => known.Where(formula => formula.First == material || formula.Second == material)
            .Select(formula => new Formula(material, formula.First == material ? formula.Second : formula.First))
            .OrderBy(formula => Place(formula.Second)));

    // All cat foods that can be cooked stand there from the start.
    private void SeclectByCatFood() => ShowIndex("ByCatFood",
        Instance.CookingEditData!.datas.Where(row => row.foodid is not ("" or "0")).Select(row => new Foodstuff(Foodstuff.CatFood, row.foodid)),
        0, Making);

    private void SeclectBySnacks() => ShowIndex("BySnacks",
        known.Select(formula => formula.Dish).Where(dish => dish.Kind == Foodstuff.Snack),
        Instance.CookingEditData!.datas.Count(row => row.foodid is "" or "0"), Making);

    private IEnumerable<Formula> Making(Foodstuff dish) =>
        known.Where(formula => formula.Dish == dish).OrderByDescending(formula => formula.Result.foodCount1);

    private static (int, int) Place(Foodstuff thing) => (thing.Kind, Cell.Number(thing.Id));

    /// <param name="places">How many entries there are to find; those still missing show as locked.</param>
    private void ShowIndex(string tab, IEnumerable<Foodstuff> found, int places, Func<Foodstuff, IEnumerable<Formula>> formulasOf)
    {
        foreach (var button in Object.Need("cookingMenuMode").Children) button.LightTab(button.Name == tab);
        ShowPage(isIndex: true);
        var entries = found.Distinct().OrderBy(Place).ToList();
        Object.Need<GridView>("ChooseTargetPanel/SelectScroll").Show(Math.Max(places, entries.Count), cell =>
        {
            var button = cell.Get<Button>()!;
            button.Interactive = cell.Index < entries.Count;
            button.Clicked.Clear();
            button.AddClickMethod(() => ShowFormulas([.. formulasOf(entries[cell.Index])]));
            if (button.Interactive) ThingCell.Show(cell.Object, entries[cell.Index].Ware, entries[cell.Index].Id);
            else ThingCell.Show(cell.Object, World.Pictures.Load("Hall/Yard/unknown"), "???");
        });
    }

    private void ShowFormulas(List<Formula> formulas)
    {
        ShowPage(isIndex: false);
        Object.Need("DisplayPanel/noFormula").ActiveSelf = formulas.Count == 0;
        Object.Need<ListView>("DisplayPanel/SelectScroll").Show(formulas.Count, row =>
        {
            var formula = formulas[row.Index];
            Show("item1", formula.First);
            Show("item3", formula.Second);
            Show("item5", formula.Dish);
            ThingCell.ShowCount(row.Object.Need("item5"), formula.Result.foodCount1 > 0 ? formula.Result.foodCount1 : null);

            void Show(string cell, Foodstuff thing) => ThingCell.Show(row.Object.Need(cell), thing.Ware, thing.Id);
        });
    }

    private void ShowPage(bool isIndex)
    {
        Object.Need("ChooseTargetPanel").ActiveSelf = isIndex;
        Object.Need("DisplayPanel").ActiveSelf = Object.Need("back").ActiveSelf = !isIndex;
    }

    private sealed record Formula(Foodstuff First, Foodstuff Second)
    {
        public ClientDefine.Store.CatPanOwnedInfo Result { get; } = Foodstuff.Cook(First, Second, 1);

        public Foodstuff Dish => Foodstuff.In(Result);
    }
}
