using Engine;

public sealed partial class DialogManager
{
    public Review.ComposeTips ShowComposeTipsDiolog() => WithoutOverlay(_NewPage<Review.ComposeTips>("Prefabs/PlayGameScene/ComposeTipsUI"));
}

namespace Review
{
    /// <summary>The book about the board of hexagons: recipes, techniques, obstacles, items and cats. It knows nothing of the level.</summary>
    public sealed class ComposeTips : Zodizi.BaseDialog
    {
        private const int ExtensiblePage = 2;

        private static readonly string[] Tabs = ["Recipe", "Technique", "MapE", "Property", "Cat"];

        /// <summary>The page of techniques that is shown, 1 or 2.</summary>
        public int PageNum { get; private set; } = 1;

        public void SwtichBookmark(int bookmark)
        {
            foreach (var (index, tab) in Tabs.Index())
            {
                Object.Need($"{tab}Panel").ActiveSelf = index == bookmark;
                Object.Need(tab).LightTab(index == bookmark);
            }
        }

        public void SwtichNextPage()
        {
            Object.Need($"TechniquePanel/Page{PageNum}").ActiveSelf = false;
            PageNum = PageNum == 1 ? 2 : 1;
            Object.Need($"TechniquePanel/Page{PageNum}").ActiveSelf = true;
            Object.Write("TechniquePanel/NextPage/label", PageNum == 1 ? "下一页" : "上一页");
        }

        protected override void OnDialogAwake()
        {
            AddClick_Close("HeChengTipsClose");
            foreach (var (index, tab) in Tabs.Index()) Object.Need<Button>(tab).AddClickMethod(() => SwtichBookmark(index));
            BindTechniques(Object.Need("TechniquePanel"));
            BindMapEffects(Object.Need("MapEPanel/View1").Children, Object.Need("MapEPanel/View2").Children);
            BindCats(Object.Need("CatPanel/View1"), Object.Need("CatPanel/View2"));
        }

        private static void BindMapEffects(IReadOnlyList<SceneObject> entries, IReadOnlyList<SceneObject> pages)
        {
            var extension = pages[ExtensiblePage].Need("extend");
            pages[ExtensiblePage].Need<Button>("extendButton").AddClickMethod(() => extension.ActiveSelf = !extension.ActiveSelf);
            foreach (var (index, entry) in entries.Index()) entry.Get<Button>().AddClickMethod(() => Show(index));

            void Show(int chosen)
            {
                if (chosen != ExtensiblePage) extension.ActiveSelf = false;
                foreach (var (index, page) in pages.Index())
                {
                    page.ActiveSelf = index == chosen;
                    entries[index].Get<Image>()!.Source = index == chosen ? "Ui/RowChosen" : "Ui/Row";
                }
            }
        }

        private static void BindCats(SceneObject entries, SceneObject pages)
        {
            foreach (var (entry, page) in entries.Children.Zip(pages.Children))
            {
                entry.Need<Button>("skill").AddClickMethod(() => Show(page, true));
                page.Need<Button>("Back").AddClickMethod(() => Show(page, false));
                for (int k = 1; page.Find($"example{k}") is { } example; k++)
                {
                    page.Need<Button>($"item{k}/Button").AddClickMethod(() => example.ActiveSelf = true);
                    example.Need<Button>("ani/blackboard/Button").AddClickMethod(() => example.ActiveSelf = false);
                }
            }

            void Show(SceneObject page, bool isShown) => (entries.ActiveSelf, pages.ActiveSelf, page.ActiveSelf) = (!isShown, isShown, isShown);
        }

        // One example plays at a time.
        private void BindTechniques(SceneObject panel)
        {
            panel.Need<Button>("NextPage").AddClickMethod(SwtichNextPage);
            var examples = panel.GetAllBelow<ComposeExample>();
            foreach (var example in examples)
            {
                example.Object.Parent!.Need<Button>($"{example.Name}Btn").AddClickMethod(() =>
                {
                    bool wasPlaying = example.IsPlaying;
                    examples.ForEach(each => each.Stop());
                    if (!wasPlaying) example.Play();
                });
            }
        }
    }
}
