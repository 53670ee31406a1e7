using System.Numerics;
using ClientDefine;
using Engine;
using GameScene;
using KVX;
using StoryScene;

namespace Review
{
    /// <summary>
    /// Plays a visitor's story at the counter. It saves nothing and gives no rewards. The figures, the counter and the last button are
    /// objects of the world, in front of the dialog's layer.
    /// </summary>
    public sealed partial class ZodiziStoryDialog : Zodizi.BaseDialog, IBackgroundMove
    {
        private const float DesignHalfHeight = 9.6f;
        private const float PixelsForPan = 50;

        /// <summary>How much of the last button is seen while the visitor waits for an answer.</summary>
        private const float PaleButton = 0.45f;

        /// <summary>
        /// Seconds in which the last button can't be tapped yet: the finger may still be on its way to finish the last line.
        /// </summary>
        private const float LastLineIsRead = 0.5f;

        private StoryDialogScrollTool chat = null!;
        private SceneObject scenery = null!;
        private Rect wall = null!;
        private Rect chatEdge = null!;
        private SceneObject counter = null!;
        private float wallAtRest, chatEdgeAtRest; // the counter rests at 0
        private Story story = new();
        private MessageInfo? first;
        private bool isReported;
        private bool isSkipped;
        private int startTime;

        private static ResourceManager Records => ResourceManager.Instance;
        private static AudioManager Audio => AudioManager.Instance;
        private static HttpManager Server => HttpManager.Instance;

        public Template cell { get; set; } = null!;

        /// <summary>Only shown at the end of a story.</summary>
        public Button? btnClose { get; set; }

        public Button btnReturn { get; set; } = null!;

        /// <summary>Shows the ids of visitor and story to testers.</summary>
        public Text? StoryInfoText { get; set; }

        public StoryVisitorsController storyController { get; set; } = null!;

        private static int Now => (int)TimeHelper.realtimeSinceStartup;

        private SceneObject EndButton => scenery.Need("BottomUI/btn_close");

        protected override void OnDialogAwake()
        {
            AddClick_Close(btnClose);
            btnReturn.AddClickMethod(Return, system: false, SoundAudioEnum.Dialog_CloseSound);
            LoadBottomUI();
            AdjustBackgroud();
            chat = new StoryDialogScrollTool(Object);
            chat.SetVisitorControl(storyController);
            chat.OnInstantiateItem(() => cell.Make());
            chat.OnClearView(row => row.Destroy());
            chat.OnSentenceTypeEnd((_, row, count) =>
            {
                if (row + 1 >= count)
                    ShowCloseButtonAnimation(isOver: !chat.LeadsToChoice);
            });
            chat.OnDialogueEnd(() =>
            {
                btnClose?.Object.ActiveSelf = true;
                ShowCloseButtonAnimation(isOver: true);
            });
            chat.OnNextStory(Continue);
        }

        private void LoadBottomUI()
        {
            var camera = DialogVantor.Instance.AddSpriteCamera(DialogVantor.Layer.L_1);
            scenery = VantorFunction.InstantiatePrefab("Prefabs/Review/Page/ZodiziStory/VisitorRoot")!;
            scenery.SetParent(camera, keepPlace: false);

            // On a higher screen the figures stay at the lower edge.
            scenery.LocalPosition = new Vector3(0, -MathF.Max(0, camera.Get<Camera>()!.Size - DesignHalfHeight), 0);
            VantorFunction.ResetAllLayer(scenery, camera.Layer);
        }

        private void AdjustBackgroud()
        {
            wall = Object.Need("BG/BG1").Rect!;
            chatEdge = Object.Need("MessageFrame/mask_bottom").Rect!;
            counter = scenery.Need("BG2");
            foreach (var part in (SceneObject[])[counter, scenery.Need("BottomUI")])
                part.Position = part.Position with { X = 0 };

            wallAtRest = wall.Offset.X;
            chatEdgeAtRest = chatEdge.Offset.X;
        }

        /// <param name="needSaveCache">Whether to tell the server how long the player has read the story, and whether to its end.</param>
        public void SetStoryInfo(Story info, bool needSaveCache)
        {
            story = info;
            isReported = needSaveCache;
            isSkipped = false;
            startTime = Now;
        }

        public void SetStoryInfo(string roleId, string storyId, bool needSaveCache) =>
            SetStoryInfo(ComposeZodiziStoryInfo(roleId, storyId), needSaveCache);

        public static Story ComposeZodiziStoryInfo(string roleId, string storyId) => new()
        {
            trigerCustomer = roleId,
            storyId = storyId,
            containCustomers =
                [.. ThisFunction.SplitComma(ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId)?.GetAllJoinedRoles())
                    .Select((role, index) => new ContainCustomer { index = index, customerId = role })],
        };

        protected override void OnDialogStart()
        {
            chat.CanvasRectTransform = DialogCanvas.Object.Rect!;
            Audio.PlayMusicAsync(MusicAudioEnum.StorySceneMusic);
            SetData();
        }

        private void SetData()
        {
            storyController.SetInterface(this);
            storyController.ShowVisitorView(story, scenery);
            StoryInfoText?.Text = $"Visitor ID {story.trigerCustomer}---Story ID {story.storyId}";
            btnClose?.Object.ActiveSelf = false;
            first = new NormalStoryInfoProxy().GenerateNormalStoryInfo(story.trigerCustomer, story.storyId);
            chat.SetRole(story.storyId);
            chat.SetData(first);
            chat.UpdateData(0);
        }

        public void MoveBackground(float pos)
        {
            wall.Offset = wall.Offset with { X = wallAtRest + (PixelsForPan * pos) };
            counter.Position = counter.Position with { X = pos };
            chatEdge.Offset = chatEdge.Offset with { X = chatEdgeAtRest + (PixelsForPan * pos) };
        }

        public void MoveBackgroundEnd(float pos)
        {
            foreach (var child in scenery.Need("Visitor").Children)
            {
                if (child.Name.EndsWith("_bg", StringComparison.Ordinal))
                    child.Position += new Vector3((0.46f * pos) - 1.8f, 0, 0);
            }
        }

        /// <summary>Goes on with the story to which the player's answer leads.</summary>
        private void Continue(Store.TriggeredStory parent)
        {
            string next = GetNextStoryId(story.trigerCustomer, parent);
            SetStoryInfo(story.trigerCustomer, parent.branchStoryId, needSaveCache: false);
            ObtainNextBranchStory(next);
        }

        /// <summary>
        /// The id of the story that follows another one: the branch that was chosen there, or else the latest story told after it.
        /// </summary>
        public string GetNextStoryId(string roleId, Store.TriggeredStory parent)
        {
            if (parent.hasBranchStory)
                return parent.branchStoryId;

            var told = ClientDefineFunction.ReadTriggerdStories(Records.ChapterData!, roleId);
            int index = ResourceManager.EditorCommon.GetTriggeredStoryListIndexByPreId(parent.id, told);
            return index < 0 ? "" : told[index].id;
        }

        /// <summary>Continues with a story below the lines so far. If that story can't be played, the dialogue ends.</summary>
        public void ObtainNextBranchStory(string storyId)
        {
            if (first == null || new NormalStoryInfoProxy().ContinueTriggerNormalStoryInfo($"{first.userId} {storyId}") is not { } next)
            {
                ShowCloseButtonAnimation(isOver: true);
                return;
            }

            chat.AddData(next);
            chat.UpdateData(0);
        }

        /// <param name="isOver">Whether the story has ended. Until then the button is pale, but the player may leave already.</param>
        private void ShowCloseButtonAnimation(bool isOver)
        {
            var button = EndButton;
            if (!button.ActiveSelf)
            {
                button.ActiveSelf = true;
                var size = button.LocalScale;
                button.ScaleTo(size, 1.2f).From(size * new Vector3(5, 5, 1)).Ease(Ease.OutElastic);
                button.GetOrAdd<Group>().Alpha = 0;
                After(LastLineIsRead, () => button.GetOrAdd<CloseButton>().SetDialog(this));
            }

            button.FadeTo(isOver ? 1 : PaleButton, 0.3f).Ease(Ease.InCubic);
        }

        private void Return()
        {
            Audio.PlaySoundAsync(SoundAudioEnum.ReturnSound);
            isSkipped |= !EndButton.ActiveSelf;
            Dismiss();
        }

        protected override void OnDialogDestroy()
        {
            if (scenery.Alive()?.Parent is { } camera)
                DialogVantor.Instance.DeleteCamera(camera);
            if (!isReported)
                return;

            int player = QVFW.Cell.Number(Records.UserData?.userId);
            Server.Request_SaveZodiziStoryData(
                new() { uid = player, storyId = story.storyId, timeLength = $"{Now - startTime}", skipped = isSkipped ? 1 : 0 },
                null,
                _ => Log.Error("ZodiziStory count error"));
        }

        /// <summary>Lets a picture with a collider close a dialog.</summary>
        public sealed class CloseButton : Component, IPointerHandler
        {
            private Zodizi.BaseDialog? dlg;

            public PointerKinds Wants => PointerKinds.Down | PointerKinds.Up;

            public void SetDialog(Zodizi.BaseDialog dialog) => dlg = dialog;

            public void Handle(PointerEvent happening)
            {
                if (happening.Kind != PointerKinds.Up || dlg.Alive() is not { } open)
                    return;

                AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Friends_StoryDialogCloseSound);
                open.Dismiss();
            }
        }
    }
}

public static class ZodiziStoryDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.ZodiziStoryDialog ShowZodiziStoryDialog() =>
            dialogs._NewPage<Review.ZodiziStoryDialog>("Prefabs/Review/Page/ZodiziStory/ZodiziStoryUI");
    }
}
