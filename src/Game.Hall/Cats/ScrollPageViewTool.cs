using Engine;
using KVX;
using SkiaSharp;

namespace Review;

/// <summary>
/// A book whose pages are swiped sideways. Its panel has a "ScrollView" with a <see cref="PageView"/>, the buttons "btn_pre" and
/// "btn_next", and for a row of dots "dots/Viewport/Content" with a toggle group. The pages are destroyed with the panel.
/// </summary>
public abstract partial class ScrollPageViewTool(SceneObject panelView)
{
    private const float RustleSpeed = 5;

    private static readonly SKColor dark = new(154, 154, 154);

    private readonly List<Toggle> dots = [];
    private Template pageTemplate = null!;
    private Template cellTemplate = null!;
    private Template? dotTemplate;

    /// <summary>The leaves around the book, which rustle when a page is reached: "Prefabs/Yard/CatMenu/Leaves".</summary>
    public SceneObject? LeaveTrans { private get; set; }

    public static void ShowPicture(SceneObject pGridItemRoot, string name, bool show, Picture? picture)
    {
        var image = pGridItemRoot.Need<Image>(name);
        image.Object.ActiveSelf = show;
        if (show && picture != null)
            image.Picture = picture;
    }

    public void SetPrefab(Template pItemPrefab, Template pGridItemPrefab, Template? pIndicatorItemPrefab)
    {
        pageTemplate = pItemPrefab;
        cellTemplate = pGridItemPrefab;
        dotTemplate = pIndicatorItemPrefab;
    }

    public void OnStart()
    {
        OnChildStart();
        InitPageView();
    }

    /// <summary>Makes all pages.</summary>
    protected abstract void OnChildStart();

    /// <summary>Called when a page is reached, also when it is the same one again.</summary>
    protected virtual void ToPage(int page)
    {
        foreach (var leaves in LeaveTrans?.GetAllBelow<Skeleton>() ?? [])
        {
            leaves.StopRoutines();
            leaves.TimeScale = RustleSpeed;
            leaves.After(1, () => leaves.TimeScale = 1);
        }
    }

    protected SceneObject GenerateScrollItem()
    {
        var scroll = panelView.Need<ScrollView>("ScrollView");
        var page = pageTemplate.Make(scroll.Content);
        page.Rect!.SetWidth(scroll.Viewport.Rect!.Width);
        return page;
    }

    protected SceneObject GenerateScrollGridItem(SceneObject pItemRoot) => cellTemplate.Make(pItemRoot);

    protected void GenerateIndicators(int num)
    {
        for (int i = 0; i < num && dotTemplate != null; i++)
            GenerateScrollIndicatorItem(dotTemplate);
    }

    protected SceneObject GenerateScrollIndicatorItem(Template template)
    {
        var dot = template.Make(panelView.Need("dots/Viewport/Content"));
        dots.Add(dot.Get<Toggle>()!);
        return dot;
    }

    private void InitPageView()
    {
        var view = panelView.Need<PageView>("ScrollView");
        view.OnReachFirstPage(Reach);
        view.OnReachOtherPage(Reach);
        view.OnReachLastPage(Reach);
        panelView.Need<Button>("btn_pre").Clicked.Add(view.ToPrePage);
        panelView.Need<Button>("btn_next").Clicked.Add(view.ToNextPage);

        foreach (var (page, dot) in dots.Index())
        {
            dot.Changed.Add(isOn =>
            {
                // The dot of the page that was reached is switched on, too.
                if (isOn && page != view.mCurIndex)
                    view.ToPage(page);
            });
        }

        view.Init();

        void Reach(int page)
        {
            ToPage(page);
            panelView.Need<Image>("btn_pre").Tint = page == 0 ? dark : SKColors.White;
            panelView.Need<Image>("btn_next").Tint = page > 0 && page == view.mAllPageNum ? dark : SKColors.White;
            dots.ElementAtOrDefault(page)?.Checked = true;
        }
    }
}
