using ClientDefine;
using Dialog3D;
using Engine;
using StoryScene;
using static ClientDefine.Constant;
using static KVX.ResourceManager;

/// <summary>
/// Connects the chat of a story with its figures. A speaker comes in, talks and shows a face, and the bubble points at them.
/// </summary>
public sealed partial class StoryDialogScrollTool : DialogueScrollTool
{
    private const float PanSeconds = 1;

    private readonly List<string> placed = []; // the visitors in the order in which they came
    private readonly Dictionary<string, string> names = [];
    private readonly Rect maskRect;
    private readonly float maskBottom;
    private Rect canvas = null!;
    private IVisitorController? visitors;

    public StoryDialogScrollTool(SceneObject dlgTrans)
        : base(dlgTrans, StoryShowPosition.Normal, pAllUseTypeAnimation: true)
    {
        CELL_BASE_HEIGHT = 176;
        var view = dlgTrans.Need("MessageFrame/ScrollView");
        var selection = dlgTrans.Need("SelectionViewport");
        var chat = dlgTrans.Need("MessageBg");
        SetScrollView(view);
        SetAnimObject(
            selection.Need("Frame_Bottom_Show"), selection.Find("Frame_Bottom_Show2"),
            selection.Need("Frame_Bottom_Hide"), selection.Need("Frame_Bottom"),
            chat.Need("Frame_Middle_Up"), chat.Find("Frame_Middle_Up2"), chat.Need("Frame_Middle_Down"), view);
        maskRect = view.Need("ViewportDialogueMask").Rect!;
        maskBottom = maskRect.Bottom();
    }

    /// <summary>The canvas of the dialog. Its width decides where the speakers stand.</summary>
    public Rect CanvasRectTransform { set => canvas = value; }

    public void SetVisitorControl(IVisitorController? controller) => visitors = controller;

    /// <summary>Places the roles that are present from the start of a story.</summary>
    public void SetRole(string storyId)
    {
        string[] roles = ThisFunction.SplitComma(EditorCommon.GetStoryEditorDataByNo(storyId)?.GetAllJoinedRoles());
        string[] atBar = Array.FindAll(roles, role => GameRule.Common.IsRoleAppearOnGameBar(storyId, role));
        if (atBar.Length == roles.Length)
        {
            visitors?.ReversePosition();

            // The roles come in the order of their places. Otherwise the row would stop away from the one at its far end.
            Array.Reverse(atBar);
        }

        Array.ForEach(atBar, AddComePosition);
    }

    /// <summary>Lets a visitor come in who isn't there yet.</summary>
    public void AddComePosition(string roleId)
    {
        if (placed.Contains(roleId))
            return;

        placed.Add(roleId);
        visitors?.CreateCustomer(roleId);
        visitors?.Move(roleId);
    }

    public string GetRolePropertyId(string? side) => GetRoleIdByLastMessageOrginalSign(side);

    /// <param name="operation">1 shows a drink as a gift, 2 takes it away.</param>
    public void GiveOperation(string operation, string zodiziId)
    {
        if (operation == "1")
            visitors?.AnimGiftShow(true, zodiziId);
        else if (operation == "2")
            visitors?.AnimGiftShow(false, "");
    }

    /// <param name="roles">Ids, separated by commas.</param>
    public void SetVisitorLeave(string roles) => visitors?.AnimLeaves(ThisFunction.SplitComma(roles));

    /// <summary>Lets a visitor talk, and all roles that the line names show their feelings.</summary>
    /// <param name="emotions">Entries such as "B01:2-1", separated by commas.</param>
    public void SetEmotion(SceneObject? bubble, string? emotions, string speakRoleId)
    {
        if (bubble == null || visitors == null)
            return;

        visitors.ShowSpeak(speakRoleId);

        foreach (string entry in ThisFunction.SplitComma(emotions))
        {
            if (entry.Split(':') is [var role, var emotion])
                visitors.ShowEmotion(role, emotion, speakRoleId);
        }
    }

    protected override void DoEvent(LocalMessageDialogueInfo info)
    {
        if (info.dialogue.role_side != XML_LABEL_ROLESIDE_SPECIAL_Y)
            return;

        string[] parts = [.. (info.dialogue.sentence ?? "").Trim().Split(':'), "", ""];
        if (parts[0] == "g")
            GiveOperation(parts[1], parts[2]);
        else if (parts[0] == "z")
            SetVisitorLeave(parts[1]);
    }

    protected override void BeforeSetCellView(SceneObject bubble, LocalMessageDialogueInfo info, int row, bool type, bool reset)
    {
        string roleId = GetRolePropertyId(info.dialogue.role_side);
        if (visitors == null || roleId.Length == 0 || IsPlayer(roleId))
            Show();
        else
            CheckVisitorPosition(roleId, Show);

        void Show()
        {
            ActSetCellView(bubble, info, row, type, reset);
            RollToEnd();
        }
    }

    protected override void SetView(SceneObject? bubble, LocalMessageDialogueInfo info, bool reset)
    {
        if (bubble == null)
            return;

        string roleId = GetRolePropertyId(info.dialogue.role_side);
        SetName(bubble, roleId);

        if (reset)
        {
            HeightenItemView(bubble, true);
            BringToFront(bubble);
        }

        SetEmotion(bubble, info.dialogue.emotion, roleId);
    }

    protected override void OnTypeMessageText(SceneObject bubble, LocalMessageDialogueInfo info) =>
        ShowZoomView(bubble, true, info.dialogue.role_side);

    protected override void OnTypeMessageTextEnd(SceneObject bubble, int row, int count)
    {
        if (row + 1 < count)
            StartContinueButton(bubble);
        else
            StopContinueButton(bubble);
    }

    protected override void BeforeUpdateNextData(SceneObject? bubble, LocalMessageDialogueInfo info, bool isLast)
    {
        if (bubble == null)
            return;

        StopContinueButton(bubble);
        if (!isLast)
            StepBack(bubble);
    }

    protected override void OnLastMessageView(SceneObject? bubble, LocalMessageDialogueInfo info)
    {
        if (bubble != null)
            ShowZoomView(bubble, true, info.dialogue.role_side);
    }

    /// <summary>Waits until a visitor has arrived.</summary>
    private void CheckVisitorPosition(string roleId, CallAnimationEnd show)
    {
        if (placed.Contains(roleId))
        {
            show();
            return;
        }

        placed.Add(roleId);
        visitors!.CreateCustomer(roleId);
        visitors.AnimMove("", roleId, show, PanSeconds);
    }
}
