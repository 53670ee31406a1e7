using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;

/// <summary>
/// Plays stories as a chat, with a bubble for each line. A tap ends the typing or brings the next line. At the end the player may have a
/// choice, which leads to another story. Derived classes decide how the bubbles look.
/// </summary>
public abstract partial class DialogueScrollTool
{
    private const int StoryLine = 0, ChosenLine = 1;
    private const int NoRow = -1;

    private readonly bool typesEveryRow;
    private readonly List<LocalMessageDialogueInfo> rows = [];
    private readonly List<SceneObject> cells = [];
    private readonly List<MessageInfo> told = []; // the last one is the present story
    private readonly List<MessageInfo> waiting = [];
    private readonly Dictionary<string, string> playerLabels = []; // by story

    private CallInstantiateItem? makeCell;
    private CallSentenceTypeEnd? typed;
    private CallEachEnd? rowsRanOut;
    private CallDialogueEnd? ended;
    private CallClearView? clearCell;
    private CallAddViewData? added;
    private CallNextStory? nextStory;

    private ScrollView scroll = null!;
    private Button? continueButton;
    private SelectionFrame selection = null!;
    private int rowCount;
    private int rowInWork = NoRow;
    private int typedRow = NoRow;
    private int leftRow = NoRow; // the typed row from which the story has gone on
    private SceneObject? typedBubble;

    /// <param name="pAllUseTypeAnimation">Whether every line is typed letter by letter, and not only those of new stories.</param>
    protected DialogueScrollTool(SceneObject dlgTrans, StoryShowPosition pShowPosition, bool pAllUseTypeAnimation)
    {
        this.dlgTrans = dlgTrans;
        mShowPosition = pShowPosition;
        typesEveryRow = pAllUseTypeAnimation;
    }

    public SceneObject ScrollViewContent => scroll.Content;

    /// <summary>The root of the dialog that holds the chat.</summary>
    protected SceneObject dlgTrans { get; }

    /// <summary>The place where these stories are told.</summary>
    protected StoryShowPosition mShowPosition { get; }

    /// <summary>The height of a cell with one line.</summary>
    protected int CELL_BASE_HEIGHT { get; init; }

    /// <summary>Whether the present story ends with a choice, so that its last line isn't the end.</summary>
    public bool LeadsToChoice => told is [.., { story.hasBranchStory: true } last] && OptionsOf(last.story).Count > 0;

    private MessageInfo Present => told[^1];

    protected void SetScrollView(SceneObject view)
    {
        scroll = view.Get<ScrollView>()!;
        SetContinueButton(view.Find("btn_continue_dialogue"));
    }

    protected void SetContinueButton(SceneObject? button) => continueButton = button?.Get<Button>();

    /// <summary>Sets the frame of the answers and the chat above it, with the markers between which they move.</summary>
    protected void SetAnimObject(SceneObject pShowFrameObj, SceneObject? pShowFrameObjTwo,
        SceneObject pHideFrameObj, SceneObject pAnimInputFrameObj,
        SceneObject pUpFrameObj, SceneObject? pUpFrameObjTwo, SceneObject pDownFrameObj, SceneObject pAnimScrollFrameObj) =>
        selection = new(pAnimInputFrameObj, pAnimScrollFrameObj,
            new(pShowFrameObj, pShowFrameObjTwo, pHideFrameObj, pUpFrameObj, pUpFrameObjTwo, pDownFrameObj), RollToEnd);

    /// <summary>Starts a story. <see cref="UpdateData"/> shows its first line.</summary>
    public void SetData(MessageInfo? info)
    {
        if (info == null)
            return;

        Clear();
        AddData(info);
    }

    private void Clear()
    {
        rows.Clear();
        RemoveAllContentView();
        rowCount = 0;
        typedRow = NoRow;
        leftRow = NoRow;
    }

    public void RemoveAllContentView()
    {
        foreach (var cell in cells)
            if (cell.Alive() != null)
                clearCell?.Invoke(cell);

        cells.Clear();
    }

    /// <summary>Adds a story below the lines so far. A copy is played, so neither tables nor save are changed.</summary>
    public void AddData(MessageInfo? info)
    {
        if (info == null)
            return;

        rowCount += info.dialogue.dialogues.Count;
        SetMessageInfo(info);
        added?.Invoke(info);
    }

    private void SetMessageInfo(MessageInfo info)
    {
        var copy = Function.DeepCopy(info);
        string label = copy.dialogue.idLabelDic.FirstOrDefault(side => IsPlayer(side.Value)).Key ?? "";
        if (label.Length > 0)
            playerLabels[copy.story.id] = label;

        told.Add(copy);
    }

    /// <summary>
    /// Shows the line of a row. Rows are counted over all stories so far, and the present story has the last ones. For any earlier row, its
    /// first line is shown.
    /// </summary>
    public void UpdateData(int row)
    {
        if (row >= rowCount)
            return;

        var lines = Present.dialogue.dialogues;
        int firstRow = rowCount - lines.Count;
        AddScrollItemView(
            new LocalMessageDialogueInfo
            {
                userId = Present.userId,
                storeId = Present.story.id,
                userName = Present.userName,
                dialogue = lines[Math.Max(0, row - firstRow)],
                msgType = StoryLine,
            },
            type: true);
    }

    /// <summary>Shows the line after the one that was typed last. A second call does nothing.</summary>
    public void CallBackNextData()
    {
        if (typedRow == leftRow)
            return;

        leftRow = typedRow;
        CheckNextData(typedRow);
    }

    /// <summary>Shows the next line, and returns whether there was one.</summary>
    private bool CheckNextData(int row)
    {
        bool isLast = row + 1 >= rowCount;
        BeforeUpdateNextData(typedBubble, rows[row], isLast);

        if (!isLast)
        {
            UpdateData(row + 1);
            return true;
        }

        rowsRanOut?.Invoke();
        var story = Present.story;
        if (!story.hasBranchStory)
            EndStory();
        else if (story.branchStoryId.Length == 0)
            ShowBranchSelection(story);
        else
            ShowNextStory(story);

        return false;
    }

    // The end is reported only after the last waiting story, not already when that one starts.
    private void EndStory()
    {
        if (!LoadCacheData(0))
            ended?.Invoke();
    }

    /// <summary>Starts one of the waiting stories. Returns whether there was one.</summary>
    public bool LoadCacheData(int index)
    {
        if (index < 0 || index >= waiting.Count)
            return false;

        var next = waiting[index];
        waiting.RemoveAt(index);
        AddData(next);
        return true;
    }

    private void ShowBranchSelection(Store.TriggeredStory story)
    {
        var options = OptionsOf(story);
        if (options.Count == 0)
            EndStory();
        else
            selection.Show(options, (option, count) => ActSelectBranchStory(story, option, count));
    }

    private static List<StoryBranch> OptionsOf(Store.TriggeredStory story) =>
        [.. ResourceManager.EditorCommon.GetBranchSentencesByStoryId(story.id)
            .Where(option => option is { content.Length: > 0, branch_no.Length: > 0 }).Take(SelectionFrame.MostOptions)];

    private void ActSelectBranchStory(Store.TriggeredStory story, StoryBranch option, int count)
    {
        // The player has tapped the send button before an answer.
        if (option is not { content.Length: > 0, branch_no.Length: > 0 })
            return;

        selection.AnimShowInput(show: false, Answer, count);

        void Answer()
        {
            AddSentenceData(story.id, option.content);
            story.branchStoryId = option.branch_no;
            nextStory?.Invoke(story);
        }
    }

    /// <summary>Goes on as the player chose when the story was first told.</summary>
    private void ShowNextStory(Store.TriggeredStory story)
    {
        var options = ResourceManager.EditorCommon.GetBranchSentencesByStoryId(story.id);
        AddSentenceData(story.id, options.Find(option => option.branch_no == story.branchStoryId)?.content ?? "");
        nextStory?.Invoke(story);
    }

    private void AddSentenceData(string storyId, string text)
    {
        string label = playerLabels.GetValueOrDefault(storyId, "");
        rowCount++;
        AddScrollItemView(
            new LocalMessageDialogueInfo
            {
                userId = label,
                storeId = storyId,
                userName = "",
                dialogue = new ChapterDialogue { role_side = label, sentence = text },
                msgType = ChosenLine,
            },
            type: false);
    }

    /// <summary>The role that a label in the present dialogue means; "" for an unknown label.</summary>
    public string GetRoleIdByLastMessageOrginalSign(string? side) => GameRule_Editor.GetRoleIdByXmlRoleSide(side ?? "", Present.dialogue);

    protected static bool IsPlayer(string roleId) => ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS.ContainsKey(roleId);

    public delegate SceneObject CallInstantiateItem();

    public delegate void CallSentenceTypeEnd(SceneObject bubble, int row, int rowCount);

    public delegate void CallEachEnd();

    public delegate void CallDialogueEnd();

    public delegate void CallClearView(SceneObject cell);

    public delegate void CallAddViewData(MessageInfo info);

    public delegate void CallNextStory(Store.TriggeredStory story);

    public delegate void CallAnimComplete();

    public delegate void CallAnim(float value);

    public void OnInstantiateItem(CallInstantiateItem? callback) => makeCell = callback;

    public void OnSentenceTypeEnd(CallSentenceTypeEnd? callback) => typed = callback;

    public void OnDialogueEnd(CallDialogueEnd? callback) => ended = callback;

    public void OnClearView(CallClearView? callback) => clearCell = callback;

    /// <summary>Sets what provides the story to which a choice leads. Its id is the record's <c>branchStoryId</c>.</summary>
    public void OnNextStory(CallNextStory? callback) => nextStory = callback;

    public enum XmlRoleSideType { Player, Role, SpecialEvent }

    /// <summary>One row of the chat.</summary>
    public struct LocalMessageDialogueInfo
    {
        /// <summary>The visitor whose story it is. For an answer of the player, the label of the player in the dialogue.</summary>
        public string userId;

        /// <summary>The id of the story.</summary>
        public string storeId;

        /// <summary>The visitor's name; "" for an answer of the player.</summary>
        public string userName;
        public ChapterDialogue dialogue;

        /// <summary>0 for a line of the story, 1 for an answer that the player chose.</summary>
        public int msgType;
    }

    /// <summary>Passes the steps and the end of the answers' animation on to callbacks.</summary>
    public sealed class SlideReceiver : Component
    {
        private CallAnimComplete? completed;
        private CallAnim? moved;

        public void OnAnimComplete(CallAnimComplete? callback) => completed = callback;

        public void OnAnimUpdata(CallAnim? callback) => moved = callback;

        public void MoveAnimationUpdata(float value) => moved?.Invoke(value);

        public void MoveAnimationComplete() => completed?.Invoke();
    }
}
