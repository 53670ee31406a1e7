using ClientDefine;
using Engine;
using GameScene;
using KVX;
using StoryScene;

public sealed partial class DialogManager
{
    public Review.ZodiziStoryDialog ShowZodiziStoryDialog() => _NewPage<Review.ZodiziStoryDialog>("Prefabs/Review/Page/ZodiziStory/ZodiziStoryUI");
}

namespace Review
{
    /// <summary>Plays a visitor's story at the counter. It saves nothing and gives nothing.</summary>
    public sealed class ZodiziStoryDialog : Zodizi.BaseDialog
    {
        private const float WallFollows = 0.5f;

        private StoryDialogScrollTool chat = null!;
        private Story story = new();
        private bool isReported;
        private bool isSkipped;
        private int startTime;

        public Template cell { get; set; } = null!;

        public Button btnReturn { get; set; } = null!;

        public StoryVisitorsController storyController { get; set; } = null!;

        private static int Now => (int)TimeHelper.realtimeSinceStartup;

        private SceneObject EndButton => storyController.Object.Need("BottomUI/btn_close");

        public static Story ComposeZodiziStoryInfo(string roleId, string storyId) => new()
        {
            trigerCustomer = roleId,
            storyId = storyId,
            containCustomers = [.. ThisFunction.SplitComma(ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId)?.GetAllJoinedRoles())
                .Select((role, index) => new ContainCustomer { index = index, customerId = role })],
        };

        /// <param name="needSaveCache">Tells the server afterwards how long the story was read, and whether to its end.</param>
        public void SetStoryInfo(Story info, bool needSaveCache) => (story, isReported, isSkipped, startTime) = (info, needSaveCache, false, Now);

        public void SetStoryInfo(string roleId, string storyId, bool needSaveCache) => SetStoryInfo(ComposeZodiziStoryInfo(roleId, storyId), needSaveCache);

        protected override void OnDialogAwake()
        {
            btnReturn.AddClickMethod(Return, system: false, SoundAudioEnum.ReturnSound);
            EndButton.Get<Button>().AddClickMethod(Dismiss, system: false, SoundAudioEnum.Friends_StoryDialogCloseSound);
            storyController.Panned += MoveBackground;
        }

        protected override void OnDialogStart()
        {
            AudioManager.Instance.PlayMusicAsync("StoryScene");
            var answers = Object.Need<BranchSelection>("SelectionViewport/Frame_Bottom");
            chat = new(Object.Need<ScrollView>("MessageFrame/ScrollView"), cell, answers, storyController);
            chat.LinesRanOut += ShowCloseButtonAnimation;
            chat.CallNextStory += ObtainNextBranchStory;
            storyController.ShowVisitorView(story);
            chat.SetRole(story.storyId);
            Play();
        }

        protected override void OnDialogDestroy()
        {
            if (!isReported) return;
            int player = QVFW.Cell.Number(ResourceManager.Instance.UserData?.userId);
            HttpManager.Instance.Request_SaveZodiziStoryData(
                new() { uid = player, storyId = story.storyId, timeLength = $"{Now - startTime}", skipped = isSkipped ? 1 : 0 },
                null,
                _ => Log.Error("ZodiziStory count error"));
        }

        private void Play() => chat.AddData(new NormalStoryInfoProxy().GenerateNormalStoryInfo(story.trigerCustomer, story.storyId));

        private void ObtainNextBranchStory(Store.TriggeredStory parent)
        {
            SetStoryInfo(story.trigerCustomer, parent.branchStoryId, needSaveCache: false);
            Play();
        }

        private void Return()
        {
            isSkipped = !EndButton.ActiveSelf;
            Dismiss();
        }

        private void ShowCloseButtonAnimation()
        {
            var button = EndButton;
            if (button.ActiveSelf) return;
            button.ActiveSelf = true;
            button.ScaleTo(1, 1.2f).From(5).Ease(Ease.OutElastic);
            button.FadeTo(1, 0.3f).From(0).Ease(Ease.InCubic);
        }

        private void MoveBackground(float pos)
        {
            var (wall, counter) = (Object.Need("BG/BG1").Rect!, storyController.Object.Need("BG2").Rect!);
            wall.Offset = wall.Offset with { X = pos * WallFollows };
            counter.Offset = counter.Offset with { X = pos };
        }
    }
}
