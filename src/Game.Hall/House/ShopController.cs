/*
 * Fills two lists, drinks and lessons, and a header with level, days, cats and learned drinks, all
 * from the player's records. OnDialogAwake builds everything once and opens the drinks tab; Tick
 * then waits until no guide is on screen before it frees the lists and scrolls them. Scroll
 * positions live in Global, so they outlast this dialog: the rows' callbacks store them and Tick
 * restores them. PointAt has to be called before that moment to have an effect.
 */
using ClientDefine.Editor;
using Engine;
using KVX;
using Global = Definition.Global;

namespace Review
{
    /// <summary>Shows the level of the hall's shop, with the drinks to learn and the lessons to take.</summary>
    public sealed partial class ShopController : Zodizi.BaseDialog
    {
        internal const int DrinksTab = 0, TeachTab = 2;

        /// <summary>
        /// Set once by Tick and not reset, so the lists are freed and scrolled a single time.
        /// </summary>
        private bool areListsFree;
        private List<ZodiziMenu> drinks = [];
        private string pointedAt = "";

        public RowsView challengPanel { get; set; } = null!;

        public RowsView teachPanel { get; set; } = null!;

        private static ResourceManager Records => ResourceManager.Instance;

        private static ClientDefine.Store.Player Player => Records.PlayerData!;

        /// <summary>Opens a tab: 0 or 1 for the drinks, 2 for the lessons.</summary>
        public void InitTab(int tab) => SwitchTab(tab);

        /// <summary>Shows a drink as soon as the lists can be scrolled, instead of the place where the player has left them.</summary>
        public void PointAt(string drink) => pointedAt = drink;

        /// <summary>
        /// Tabs 0 and 1 both show the drinks, and numbers outside 0 to 2 change nothing. The
        /// toggles are set quietly because the handler of teachButton itself calls this method.
        /// </summary>
        private void SwitchTab(int tab)
        {
            if (tab is < 0 or > TeachTab)
                return;

            challengPanel.Object.ActiveSelf = tab != TeachTab;
            teachPanel.Object.ActiveSelf = tab == TeachTab;
            Object.Need<Toggle>("buttonPanel/challengButton").SetQuietly(tab != TeachTab);
            Object.Need<Toggle>("buttonPanel/teachButton").SetQuietly(tab == TeachTab);
        }

        protected override void OnDialogAwake()
        {
            AddClick_Close("btnClose");
            // Switching this toggle off leads back to the drinks, so challengButton gets no
            // handler here.
            Object.Need<Toggle>("buttonPanel/teachButton").Changed.Add(isOn =>
            {
                SwitchTab(isOn ? TeachTab : 0);
                if (isOn)
                    GuideManager.ShowZodiziAdvancedGuide();
            });

            // A reached drink is listed only if the bag holds it; one not reached yet is listed
            // regardless. At shop level 3, a drink of level 4 appears, while one of level 3 needs
            // its entry in the bag. Code below relies on this when it uses Owned(drink)! after
            // IsReached.
            drinks = Records.ZodiziMenuEditData!.datas.OrderBy(drink => drink.sort)
                .Where(drink => HasLesson(drink) && (!IsReached(drink) || Owned(drink) != null)).ToList();
            AddChallengList();
            AddTeachList(Records.ZodiziAdvanceEditData!.datas);
            // Learned means reached and no longer marked new. It is counted from the filtered
            // list, which must therefore be built first.
            InitData(learned: drinks.Count(drink => IsReached(drink) && !Owned(drink)!.isNew));
            InitTab(0);
            // The pet shop may close after this dialog is gone, hence the check with Alive.
            Object.Need<Button>("shopPanel/catPanel").AddClickMethod(
                () => PetShopDialog1.OpenForHouse(PetShopDialog1.BigTabType.Cat, closed: () => this.Alive()?.WelcomeCats()));
        }

        // While a guide points at the first rows, the lists can't be scrolled.
        protected override void Tick()
        {
            if (areListsFree || ResolutionManager.GetGuideCanvas() != null)
                return;

            areListsFree = challengPanel.Draggable = teachPanel.Draggable = true;
            challengPanel.ScrollTo(new(0, Logged(nameof(Global.g_unlock_zodizi_position), Global.g_unlock_zodizi_position)));
            teachPanel.ScrollTo(new(0, Logged(nameof(Global.g_teach_position), Global.g_teach_position)));
            // Comes after the stored position is restored, so that the drink asked for wins.
            // FindIndex gives -1 when the id isn't in the list.
            challengPanel.PointAt(drinks.FindIndex(drink => drink.id == pointedAt));
        }

        private static float Logged(string name, float position)
        {
            Log.Info($"Definition.Global.{name}: {position}");
            return position;
        }

        /// <summary>Whether a drink has to be learned. The first ones are known from the start, and the shop doesn't list them.</summary>
        private static bool HasLesson(ZodiziMenu drink) => drink.unlockBarrier.Length > 0;

        private static bool IsReached(ZodiziMenu drink) => drink.unlockLevel <= Player.shopLevel;

        private static ClientDefine.Store.ZodiziOwnedInfo? Owned(ZodiziMenu drink) =>
            Util.GetListDataById(drink.id, Player.bag.ownedZodizi);

        private void AddChallengList()
        {
            // Turned into text because unlockBarrier is a string; the drink whose barrier equals
            // it is shown as the one to continue.
            string unfinished = $"{GameController.GetArchivingLevel(GameTypeEnum.UnlockZodiziLevel)}";
            challengPanel.Show(drinks.Count, row =>
            {
                var drink = drinks[row.Index];
                // Template 0, chosen below for reached drinks, carries this controller. Rows of
                // template 1 lack it and take the other branch.
                if (row.Get<CurrentChallengItemController>() is not { } reached)
                {
                    row.Get<ChallengItemController>()!.InitData(drink.id);
                    return;
                }

                reached.InitData(drink.id, isKeep: drink.unlockBarrier == unfinished, isAgain: !Owned(drink)!.isNew);
                reached.SetScrollRectVertical(() =>
                    Global.g_unlock_zodizi_position = Logged(nameof(Global.g_unlock_zodizi_position), challengPanel.Scrolled.Y));
            }, templateOf: index => IsReached(drinks[index]) ? 0 : 1);
        }

        /// <summary>
        /// Lessons are listed unfiltered and in the order of their data, unlike the drinks.
        /// </summary>
        private void AddTeachList(List<ZodiziAdvanceProperty> lessons) => teachPanel.Show(lessons.Count, row =>
        {
            var lesson = row.Get<TeachItemController>()!;
            lesson.InitData(lessons[row.Index]);
            lesson.SetScrollRectVertical(() => Global.g_teach_position = Logged(nameof(Global.g_teach_position), teachPanel.Scrolled.Y));
        });

        /// <summary>
        /// Only the cat counts and the lessons are renewed; the drinks don't depend on cats here.
        /// </summary>
        private void WelcomeCats()
        {
            ShowCats();

            // Some lessons ask for a cat.
            teachPanel.Refresh();
        }

        private void ShowCats()
        {
            Object.Write("shopPanel/catPanel/Text", $"{Player.bag.ownedCats.Count}");
            Object.Write("shopPanel/catPanel/totalText", $"({Records.CatEditData!.datas.Count})");
        }

        private void InitData(int learned)
        {
            var panel = Object.Need("shopPanel");
            var span = ShopLevelSpan.Current;
            int day = Player.day_progress;
            panel.Write("levelPanel/Text", $"Lv.{span.Level}");
            // Days are counted from the start of the level: if it starts on day 10 and the next on
            // day 15, day 12 gives "2/5" and a bar filled to 0.4. At the top level the text is
            // "Max" and the bar is full.
            panel.Write("levelPanel/progressBg/Text", span.IsTop ? "Max" : $"{day - span.Start}/{span.End - span.Start}");
            panel.Need<Image>("levelPanel/progressBg/progress").FillAmount = span.ShareAt(day);
            ShowCats();
            panel.Write("dayPanel/Text", $"{day}");
            panel.Write("zodiziPanel/Text", $"{learned}");
            // The total takes in drinks that the list leaves out, so it can exceed the number of
            // rows.
            panel.Write("zodiziPanel/totalText", $"({Records.ZodiziMenuEditData!.datas.Count(HasLesson)})");
        }
    }
}

public static class ShopControllerEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ShopController ShowShopDialog() => dialogs._NewDialog<Review.ShopController>("Prefabs/ZodiziHouse/Shop/shopDialog");
    }
}
