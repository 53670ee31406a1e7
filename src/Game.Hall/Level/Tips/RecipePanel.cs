using Engine;
using GameScene;

namespace Review;

/// <summary>Lists the ways to a chosen level, or those of them that use certain lower levels.</summary>
public sealed class RecipePanel : Component
{
    private const int LowestTarget = 3;

    /// <summary>With more rows than these there is no room for the hint below them.</summary>
    private const int FewRows = 3;

    private readonly HashSet<int> filters = [];
    private List<Recipe> shown = [];
    private int target;

    private IReadOnlyList<SceneObject> Targets => Object.Need("View1").Children;

    private IEnumerable<(int Level, SceneObject Button)> Filters =>
        Object.Need("View3").Children.SkipLast(1).Select((button, index) => (index + 1, button));

    /// <summary>Chooses the level to reach, and removes all filters.</summary>
    /// <param name="tab">The number of the tab; 0 is level 3.</param>
    public void SwtichNumber(int tab)
    {
        target = tab + LowestTarget;
        foreach (var (index, button) in Targets.Index())
            button.GetOrAdd<Group>().Alpha = index == tab ? 1 : 0.5f;

        var arrow = Object.Need("Arrow").Rect!;
        arrow.Offset = arrow.Offset with { X = Targets[tab].Rect!.Offset.X };
        SetFilterBtn2();
        ScreenOff();
    }

    /// <summary>Adds a level to the filters, or removes it. Only recipes that use all levels of the filters are listed.</summary>
    public void ScreenNumber(int level)
    {
        if (!filters.Remove(level))
            filters.Add(level);

        SetWaterPanel();
    }

    /// <summary>Removes all filters.</summary>
    public void ScreenOff()
    {
        filters.Clear();
        SetWaterPanel();
    }

    protected override void Started()
    {
        foreach (var (index, button) in Targets.Index())
            button.Get<Button>().AddClickMethod(() => SwtichNumber(index));
        foreach (var (level, button) in Filters)
            button.Get<Button>().AddClickMethod(() => ScreenNumber(level));

        Object.Need<Button>("View3/screenM").AddClickMethod(ScreenOff);
        SwtichNumber(0);
    }

    /// <summary>Offers the levels below the target as filters.</summary>
    private void SetFilterBtn2()
    {
        foreach (var (level, button) in Filters)
            button.ActiveSelf = level < target;
    }

    private void SetFilterBtnOn()
    {
        foreach (var (level, button) in Filters)
            button.LightTab(filters.Contains(level));

        Object.Need("View3/screenM").LightTab(filters.Count > 0);
    }

    private void SetWaterPanel()
    {
        SetFilterBtnOn();
        shown = Recipe.For(target).FindAll(recipe => filters.IsSubsetOf(recipe.Levels));
        var list = Object.Need<RowsView>("View2/List");
        list.Show(shown.Count, ShowRow);
        list.ScrollToStart();
        SetNoCombination(shown.Count == 0);
        Object.Need("View2/hint").ActiveSelf = shown.Count is > 0 and <= FewRows;
    }

    private void SetNoCombination(bool isShown) => Object.Need("View2/noCombination").ActiveSelf = isShown;

    private void ShowRow(ListRow row)
    {
        var recipe = shown[row.Index];
        ShowWater(row.Object.Need("Result"), recipe.Target);
        row.Object.Write("How", recipe.Levels.Length switch
        {
            1 => $"{recipe.CountAt(0)} 个一起合成",
            2 => "再连击一次",
            3 => "连击两次",
            _ => "",
        });

        foreach (var (index, step) in row.Object.Need("Steps").Children.Index())
        {
            step.ActiveSelf = index < recipe.Levels.Length;
            if (!step.ActiveSelf)
                continue;

            ShowWater(step, recipe.Levels[index]);
            step.Write("count", $"×{recipe.CountAt(index)}");
        }
    }

    private static void ShowWater(SceneObject tile, int level)
    {
        tile.Need<Image>("material").Source = CellContent.PictureOf((int)MaterialEnum.Water, level);
        tile.Need<Image>("level").Source = $"Hex/Board/Mark/{level}";
    }
}
