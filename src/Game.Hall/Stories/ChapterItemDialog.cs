using ClientDefine;
using ClientDefine.Editor;
using Engine;
using static Definition.Store;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>Lists the stories of one role. Those that were told can be played again.</summary>
    public sealed class ChapterItemDialog : Zodizi.BaseDialog
    {
        private RoleEditorProperty role = new();

        public RowsView StoryScrollView { get; set; } = null!;

        public void InitData(RoleEditorProperty roleProperty) => role = roleProperty;

        protected override void OnDialogAwake() => AddClick_Close("btn_close");

        protected override void OnDialogStart()
        {
            GeneralItemDialog.ShowRole(Object.Need("Role"), role);
            GameRule.Common.CompileStoryLine(role.id, out var lines);
            var line = lines[0];
            bool isNew = Instance.ChapterData!.triggeredRoles.Exists(met => met.id == role.id && met.isNew);
            StoryScrollView.Show(line.Count, row =>
            {
                var link = line[row.Index];
                row.Object.Draw("icon", GameStore.LoadTriggeredPicture(link.isTriggered));
                row.Object.Write("text", link is { isTriggered: true, storyTitle.Length: > 0 } ? link.storyTitle.Trim() : "???");
                row.Object.Need("new").ActiveSelf = isNew && row.Index == line.Count - 1;
                row.Object.Need("play").ActiveSelf = row.Get<Button>()!.Interactive = CanReplay(link);
                SelfFunction.AddClickListener(row.Get<Button>(), () => Replay(link), SoundAudioEnum.Friend_OpenStorySound);
            });
        }

        private static bool CanReplay(StoryLinkInfo link) =>
            link is { isTriggered: true, story.showPositionType: (int)StoryShowPosition.Normal };

        private void Replay(StoryLinkInfo link)
        {
            var dialog = DialogManager.Instance.ShowZodiziStoryDialog();
            dialog.SetStoryInfo(role.id, link.storyId, needSaveCache: false);
            dialog.OnDismiss(() => AudioManager.Instance.PlayMusicAsync(MusicAudioEnum.ZodiziHouseSceneMusic));
            GameRule.Task.MakeStatistics(AchievementType.Count_Story_Review, 1);
        }
    }
}

public static class ChapterItemDialogEntries
{
    extension(DialogManager dialogs)
    {
        public Review.GeneralItemDialog ShowGeneralItemDialog() =>
            dialogs._NewDialog<Review.GeneralItemDialog>("Prefabs/Review/Page/Communication/GeneralItemDialog");

        public Review.ChapterItemDialog ShowChapterItemDialog() =>
            dialogs._NewDialog<Review.ChapterItemDialog>("Prefabs/Review/Page/Communication/ChapterItemDialog");
    }
}
