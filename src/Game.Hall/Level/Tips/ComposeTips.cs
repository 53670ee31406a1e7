using Engine;
using KVX;

namespace Review
{
    /// <summary>The book that explains the board: recipes, techniques, materials, items and cats. It doesn't depend on the level.</summary>
    public sealed partial class ComposeTips : Zodizi.BaseDialog
    {
        private const int ExtensiblePage = 2;

        /// <summary>The bookmarks. "MapE" is all that can lie on the board, and "Property" the items.</summary>
        private static readonly string[] tabs = ["Recipe", "Technique", "MapE", "Property", "Cat"];

        /// <summary>The examples of each page of techniques.</summary>
        private static readonly int[][] viewInPage = [[1, 2], [3]];

        // Holds the examples. They use the board's own pictures, which are drawn in front of the book.
        private SceneObject spriteRoot = null!;

        /// <summary>The page of techniques that is shown, 1 or 2.</summary>
        public int PageNum { get; private set; } = 1;

        /// <summary>What can lie on the board. The page of each stands in <see cref="MapEView2Item"/> at the same place.</summary>
        private IReadOnlyList<SceneObject> MapEView1Item => Object.Need("MapEPanel/View1").Children;

        private IReadOnlyList<SceneObject> MapEView2Item => Object.Need("MapEPanel/View2").Children;

        protected override void OnDialogAwake()
        {
            AddClick_Close("HeChengTipsClose");
            LoadSpriteRootUI();
            foreach (var (index, tab) in tabs.Index())
                Object.Need<Button>(tab).AddClickMethod(() => SwtichBookmark(index));
            foreach (int view in viewInPage.SelectMany(views => views))
                Object.Need("TechniquePanel").FindDeep($"View{view}Btn")!.Get<Button>().AddClickMethod(() => ViewStart(view));

            Object.Need<Button>("TechniquePanel/NextPage").AddClickMethod(SwtichNextPage);
            GetMapEViewItem();
            GetCatViewItem();
        }

        private void LoadSpriteRootUI()
        {
            var camera = DialogVantor.Instance.AddSpriteCamera(DialogVantor.Layer.L_1);
            spriteRoot = VantorFunction.InstantiatePrefab("Prefabs/PlayGameScene/ComposeTipsRoot")!;
            spriteRoot.SetParent(camera, keepPlace: false);
            spriteRoot.LocalPosition = new(0, 0, 10);
            SetCatToZero();
            VantorFunction.ResetAllLayer(spriteRoot, camera.Layer);
        }

        private void SetCatToZero() => Example(3).Cat = new ExampleCat(spriteRoot.Need<cat>("TechniquePanel/Page2/cat"));

        public void SwtichBookmark(int bookmark)
        {
            foreach (var (index, tab) in tabs.Index())
            {
                Object.Need($"{tab}Panel").ActiveSelf = index == bookmark;
                spriteRoot.Find($"{tab}Panel")?.ActiveSelf = index == bookmark;
            }

            if (tabs[bookmark] == "Technique")
                OpenPage(PageNum);
            else
                ClosePage(PageNum);

            SetTipsModeBtnOn(bookmark);
        }

        private void SetTipsModeBtnOn(int bookmark)
        {
            foreach (var (index, tab) in tabs.Index())
                Object.Need(tab).LightTab(index == bookmark);
        }

        public void SwtichNextPage()
        {
            int former = PageNum;
            PageNum = former == 1 ? 2 : 1;
            OpenPage(PageNum);
            ClosePage(former);
            Object.Write("TechniquePanel/NextPage/label", PageNum == 1 ? "下一页" : "上一页");
        }

        private void OpenPage(int page) => ShowPage(page, true);

        private void ClosePage(int page)
        {
            ShowPage(page, false);
            foreach (int view in viewInPage[page - 1])
                StopViewNum(view);
        }

        private void ShowPage(int page, bool isShown)
        {
            foreach (var panel in (SceneObject[])[Object, spriteRoot])
                panel.Need($"TechniquePanel/Page{page}").ActiveSelf = isShown;
        }

        /// <summary>
        /// Starts an example of a technique, or stops it when it is playing. The other example on the page is always stopped.
        /// </summary>
        /// <param name="view">From 1 on.</param>
        public void ViewStart(int view)
        {
            if (Example(view).IsPlaying)
            {
                StopViewNum(view);
                return;
            }

            foreach (int other in viewInPage.First(page => page.Contains(view)))
                StopViewNum(other);

            Example(view).Play();
        }

        public void StopViewNum(int view) => Example(view).Stop();

        private ComposeExample Example(int view) => spriteRoot.Need("TechniquePanel").FindDeep($"View{view}")!.Get<ComposeExample>()!;

        private void GetMapEViewItem()
        {
            foreach (var (index, entry) in MapEView1Item.Index())
                entry.Get<Button>().AddClickMethod(() => MapEView2item(index));

            var extensible = MapEView2Item[ExtensiblePage];
            extensible.Need<Button>("extendButton").AddClickMethod(() => SetExtendMode(extensible, isOff: false));
        }

        /// <summary>Shows what a material or an obstacle does.</summary>
        public void MapEView2item(int chosen)
        {
            if (chosen != ExtensiblePage)
                SetExtendMode(MapEView2Item[ExtensiblePage], isOff: true);

            foreach (var (index, page) in MapEView2Item.Index())
            {
                page.ActiveSelf = index == chosen;
                MapEView1Item[index].Get<Image>()!.Source = index == chosen ? "Ui/RowChosen" : "Ui/Row";
            }
        }

        /// <summary>Shows or hides the second half of a page, in turns. With <paramref name="isOff"/> it is always hidden.</summary>
        private static void SetExtendMode(SceneObject page, bool isOff)
        {
            var extension = page.Need("extend");
            extension.ActiveSelf = !isOff && !extension.ActiveSelf;
        }

        private void GetCatViewItem()
        {
            foreach (var (entry, page) in Object.Need("CatPanel/View1").Children.Zip(Object.Need("CatPanel/View2").Children))
                BindCat(entry, page);
        }

        private void BindCat(SceneObject entry, SceneObject page)
        {
            entry.Need<Button>("skill").AddClickMethod(() => CatView1item(page));
            page.Need<Button>("Back").AddClickMethod(() => CatView1item(page));

            for (int k = 1; page.Find($"example{k}") is { } example; k++)
            {
                page.Need<Button>($"item{k}/Button").AddClickMethod(() => CatSkillitem(example));
                example.Need<Button>("ani/blackboard/Button").AddClickMethod(() => CatSkillitem(example));
            }
        }

        /// <summary>Turns to the page of a cat, or back to the list.</summary>
        public void CatView1item(SceneObject page)
        {
            bool isShown = !page.ActiveSelf;
            page.ActiveSelf = isShown;
            Object.Need("CatPanel/View1").ActiveSelf = !isShown;
            Object.Need("CatPanel/View2").ActiveSelf = isShown;

            // The examples aren't part of the page's object, so they have to be hidden with it.
            foreach (var example
                in page.Children.Where(part => part.Name.StartsWith("example", StringComparison.Ordinal) && part.ActiveSelf))
                CatSkillitem(example);
        }

        /// <summary>Shows or hides an example of what a cat's skill is good for.</summary>
        public void CatSkillitem(SceneObject example)
        {
            example.ActiveSelf = !example.ActiveSelf;
            spriteRoot.Need($"CatPanel/{example.Name}").ActiveSelf = example.ActiveSelf;
        }

        protected override bool LeavePage()
        {
            if (Object.Need("CatPanel") is not { ActiveSelf: true } cats)
                return false;
            if (cats.Need("View2").Children.FirstOrDefault(page => page.ActiveSelf) is not { } open)
                return false;

            CatView1item(open);
            return true;
        }

        protected override void OnDialogDestroy()
        {
            if (spriteRoot.Alive()?.Parent is { } camera)
                DialogVantor.Instance.DeleteCamera(camera);
        }
    }
}

public static class ComposeTipsEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ComposeTips ShowComposeTipsDiolog() =>
            dialogs._NewPage<Review.ComposeTips>("Prefabs/PlayGameScene/ComposeTipsUI").WithoutOverlay();
    }
}
