/*
 * Fills both pages when the dialog starts, by matching the roles met in the save with the role
 * table; after that, the tabs only switch which page is visible. OnDialogStart passes the ids for
 * each page to AddRoleList, which sizes the list and lets ShowCard fill the rows of met roles. The
 * button on a card opens the detail dialog for its kind of role. The extension at the end opens
 * the book through DialogManager.
 */
using System.Numerics;
using ClientDefine.Editor;
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>
    /// The book of all customers: those with stories on the first page, all others on the second. Customers who haven't come yet are blank
    /// cards.
    /// </summary>
    public sealed class CustomerDialog : Zodizi.BaseDialog
    {
        private static DialogManager Popups => DialogManager.Instance;

        public Button btnClose { get; set; } = null!;

        public RowsView ChapterScrollView { get; set; } = null!;

        public RowsView GeneralScrollView { get; set; } = null!;

        /// <param name="i">0 for the roles of the stories, 1 for all others.</param>
        public void OnClickTab(int i)
        {
            // Any other index would hide both pages, as neither comparison below would hold.
            if (i is not (0 or 1))
                return;

            ChapterScrollView.Object.ActiveSelf = i == 0;
            GeneralScrollView.Object.ActiveSelf = i == 1;
            Object.Need("ButtonPanel/arrow").Rect!.Offset = new Vector2(i == 0 ? -400 : 100, 0);
        }

        protected override void OnDialogAwake()
        {
            AddClick_Back(btnClose);
            Object.Need<Button>("ButtonPanel/Chapter").AddClickMethod(() => OnClickTab(0));
            Object.Need<Button>("ButtonPanel/General").AddClickMethod(() => OnClickTab(1));
        }

        protected override void OnDialogStart()
        {
            var chapter = Instance.ChapterData!;
            var customers = GameStore.GetAppearedNormalCustomers();
            // A lookup accepts duplicate ids and gives an empty sequence for a missing one, so a
            // story role that isn't among the customers gets 0 likes instead of an exception.
            var likes = customers.ToLookup(customer => customer.customerId, customer => customer.likeValue);
            AddRoleList(ChapterScrollView, CustomersOfDay.StoryRole, chapter.triggeredRoles.Select(role => role.id), likes);
            AddRoleList(GeneralScrollView, CustomersOfDay.Ordinary, customers.Select(customer => customer.customerId), likes);
            OnClickTab(0);
            // Opening the book marks the story roles as seen. Without a new one nothing has
            // changed, so saving is skipped.
            if (!chapter.triggeredRoles.Exists(role => role.isNew))
                return;

            chapter.triggeredRoles.ForEach(role => role.isNew = false);
            ClientDefineFunction.Save(chapter);
        }

        private static void AddRoleList(RowsView list, int kind, IEnumerable<string> met, ILookup<string, int> likes)
        {
            // Ids without a table entry give null, which OfType drops. Roles of the other kind are
            // dropped too.
            var roles = met.Select(EditorCommon.GetRoleEditorDataByNo)
                .OfType<RoleEditorProperty>().Where(role => role.isStoryRole == kind).ToList();
            // With 3 roles met out of 10 in the table, rows 0 to 2 show cards and rows 3 to 9 stay
            // blank.
            list.Show(Math.Max(roles.Count, Instance.RoleEditData!.datas.Count(role => role.isStoryRole == kind)), row =>
            {
                var role = roles.ElementAtOrDefault(row.Index);
                row.Object.Need("RoleBack").ActiveSelf = role == null;
                row.Object.Need("Role").ActiveSelf = role != null;
                if (role != null)
                    ShowCard(row.Object.Need("Role"), role, likes[role.id].FirstOrDefault());
            });
        }

        private static void ShowCard(SceneObject card, RoleEditorProperty role, int like)
        {
            bool hasStories = role.isStoryRole == CustomersOfDay.StoryRole;
            // The inner Max keeps Clamp from throwing on a negative limit.
            like = Math.Clamp(like, 0, Math.Max(0, role.goodwillLimit));
            GeneralItemDialog.ShowRole(card, role);
            // Has to follow ShowRole, which writes the plain name. Only names of exactly two
            // characters are spaced out.
            if (hasStories && role.name is [var first, var second])
                card.Write("name", $"{first}  {second}");

            card.Write("Like/Text", $"{like}/{role.goodwillLimit}");
            // 30 of 40 fills 0.75. Max prevents a division by zero when the limit is 0.
            card.Need<Image>("Like/progress").FillAmount = (float)like / Math.Max(1, role.goodwillLimit);
            // Takes the first of two or more entries; a shorter list counts as chapter 1.
            int chapter = ThisFunction.SplitComma(role.chapter_no_array) is [var number, _, ..] ? QVFW.Cell.Number(number) : 1;
            card.Write("chapter/Text", $"第{Function.GetUpperNum(chapter)}章");
            SelfFunction.AddClickListener(card.Need<Button>("Button"), Open, SoundAudioEnum.System_ClickSound);

            void Open()
            {
                AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Friend_DetailInfoSound);
                if (hasStories)
                    Popups.ShowChapterItemDialog().InitData(role);
                else
                    Popups.ShowGeneralItemDialog().InitData(role);
            }
        }
    }
}

public static class CustomerDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.CustomerDialog ShowCustomerDialog() =>
            dialogs._NewPage<Review.CustomerDialog>("Prefabs/Review/Page/Communication/CustomerDialog");
    }
}
