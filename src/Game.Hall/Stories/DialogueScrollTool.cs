using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;

/// <summary>
/// Plays the lines of a story into a chat, one bubble a line. A tap ends the typing or calls the next line; at the end the player may
/// have a choice, which leads to another story.
/// </summary>
public abstract class DialogueScrollTool
{
    private readonly ScrollView scroll;
    private readonly Template cellTemplate;
    private readonly BranchSelection selection;
    private MessageInfo group = null!;
    private TypewriterEffect? typing;
    private int? awaitsTap;

    protected DialogueScrollTool(ScrollView scroll, Template cellTemplate, BranchSelection selection)
    {
        (this.scroll, this.cellTemplate, this.selection) = (scroll, cellTemplate, selection);
        scroll.Object.Need<Button>("btn_continue_dialogue").AddClickMethod(CallClickNextStory, system: false);
        selection.Moved += RollToEnd;
    }

    /// <summary>The last line of a story stands there whole, or there is nothing more to say.</summary>
    public event Action? LinesRanOut;

    /// <summary>Asks for the story that a choice leads to, which is its record's <c>branchStoryId</c>.</summary>
    public event Action<Store.TriggeredStory>? CallNextStory;

    private List<ChapterDialogue> Lines => group.dialogue.dialogues;

    /// <summary>Plays a story below what was said so far. Choices are made on a copy, so the save stays as it is.</summary>
    public void AddData(MessageInfo? info)
    {
        if (info == null)
        {
            LinesRanOut?.Invoke();
            return;
        }
        group = info with { story = Function.DeepCopy(info.story) };
        UpdateData(0);
    }

    public void CallClickNextStory()
    {
        if (typing is { IsTyping: true }) typing.TypeEnd();
        else if (awaitsTap is { } row)
        {
            awaitsTap = null;
            BeforeUpdateNextData();
            CheckNextData(row);
        }
    }

    protected static bool IsPlayer(string roleId) => roleId.Length == 0 || ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS.ContainsKey(roleId);

    /// <summary>Carries out a line that nobody says.</summary>
    protected abstract void DoEvent(string sentence);

    /// <summary>Calls <paramref name="show"/> as soon as the speaker is there.</summary>
    protected abstract void BeforeSetCellView(string roleId, Action show);

    protected abstract void SetView(DialogueTableViewCell cell, ChapterDialogue line, string roleId);

    protected abstract void OnTypeMessageTextEnd();

    protected abstract void BeforeUpdateNextData();

    private void UpdateData(int row)
    {
        var line = Lines[row];
        string roleId = GameRule_Editor.GetRoleIdByXmlRoleSide(line.role_side ?? "", group.dialogue);
        if (roleId is not ("X" or "Y"))
        {
            BeforeSetCellView(roleId, () => Type(AddCell(line, roleId).Label, row));
            return;
        }
        if (roleId == "Y") DoEvent(line.sentence ?? "");
        CheckNextData(row);
    }

    private DialogueTableViewCell AddCell(ChapterDialogue line, string roleId)
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Friends_StoryDialogContinueSound);
        var cell = cellTemplate.Make(scroll.Content).Get<DialogueTableViewCell>()!;
        cell.Show(line, IsPlayer(roleId));
        SetView(cell, line, roleId);
        RollToEnd();
        return cell;
    }

    private void Type(Text label, int row)
    {
        typing = label.Object.Add<TypewriterEffect>();
        typing.SetOnOnTypeWritterEnd(() =>
        {
            awaitsTap = row;
            if (row + 1 < Lines.Count) OnTypeMessageTextEnd();
            else LinesRanOut?.Invoke();
        });
        typing.TypeText(label.Text);
    }

    private void CheckNextData(int row)
    {
        if (row + 1 < Lines.Count)
        {
            UpdateData(row + 1);
            return;
        }
        var branches = group.story.hasBranchStory ? ResourceManager.EditorCommon.GetBranchSentencesByStoryId(group.story.id) : [];
        branches = branches.FindAll(branch => branch.content.Length > 0 && branch.branch_no.Length > 0);
        if (branches.Count == 0) LinesRanOut?.Invoke();
        else if (branches.Find(branch => branch.branch_no == group.story.branchStoryId) is { } chosenBefore) Choose(chosenBefore);
        else selection.Offer(branches, Choose);
    }

    private void Choose(StoryBranch branch)
    {
        string player = group.dialogue.idLabelDic.Values.FirstOrDefault(IsPlayer, ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYER);
        AddCell(new ChapterDialogue { sentence = branch.content }, player);
        group.story.branchStoryId = branch.branch_no;
        CallNextStory?.Invoke(group.story);
    }

    // The content is never shorter than the view, so that the first lines too stand at its lower edge, next to the speakers.
    private void RollToEnd()
    {
        scroll.Content.Rect!.SetHeight(MathF.Max(scroll.Content.Children.Sum(cell => cell.Rect!.Height), scroll.Viewport.Rect!.Height));
        scroll.ScrollToEnd();
    }
}
