using Engine;
using static ClientDefine.Constant;

// Makes the bubble for a row, and types its text.
public abstract partial class DialogueScrollTool
{
    private const string Label = "Word/label_content";
    private const int HeightOfOneLine = 40;

    /// <summary>Sets the text of an element, and returns how many lines it takes.</summary>
    public static int CheckSingleLineText(SceneObject text, string? content)
    {
        var label = text.Get<Text>()!;
        label.Text = "";
        float oneLine = label.PreferredHeight;
        label.Text = content?.Trim() ?? "";
        return (int)(label.PreferredHeight / oneLine);
    }

    /// <summary>Makes the frame around a text as narrow as the text allows.</summary>
    public static void SetSingleFitableWidth(SceneObject text, SceneObject parent)
    {
        float spare = text.Rect!.Width - text.Get<Text>()!.PreferredWidth;
        parent.Rect!.SetWidth(parent.Rect.Width - spare);
    }

    /// <summary>Updates the cell of a row.</summary>
    /// <param name="row">The row, or a negative number for the one that is being shown.</param>
    /// <param name="type">Whether the line is typed letter by letter, if the story is new.</param>
    /// <param name="reset">Whether to fit the cell to the text, as for a new line.</param>
    public void SetScrollItemView(int row, bool type, bool reset)
    {
        if (row < 0)
            row = rowInWork;
        if (cells.ElementAtOrDefault(row).Alive() is not { } cell)
            return;

        SetCellView(cell, row, typesEveryRow || (type && Present.story.isNew), reset);
        RollToEnd();
    }

    // The content is at least as high as the view, so that the first lines also appear at its lower edge, near the speakers.
    public void RollToEnd()
    {
        var content = scroll.Content;
        content.Rect!.SetHeight(MathF.Max(content.Children.Sum(cell => cell.Rect!.Height), scroll.Viewport.Rect!.Height));
        Layout.Now(content);
        scroll.ScrollToEnd();
    }

    /// <summary>Called for a row that nobody speaks, which is an event of the story.</summary>
    protected virtual void DoEvent(LocalMessageDialogueInfo info) { }

    protected abstract void SetView(SceneObject? bubble, LocalMessageDialogueInfo info, bool reset);

    /// <summary>Called when a story's last row is shown.</summary>
    protected virtual void OnLastMessageView(SceneObject? bubble, LocalMessageDialogueInfo info) { }

    protected virtual void OnTypeMessageText(SceneObject bubble, LocalMessageDialogueInfo info) { }

    protected virtual void OnTypeMessageTextEnd(SceneObject bubble, int row, int count) { }

    /// <summary>
    /// Called before a row is shown. It has to call <see cref="ActSetCellView"/>, and may first wait until the speaker is there.
    /// </summary>
    protected virtual void BeforeSetCellView(SceneObject bubble, LocalMessageDialogueInfo info, int row, bool type, bool reset) =>
        ActSetCellView(bubble, info, row, type, reset);

    protected virtual void BeforeUpdateNextData(SceneObject? bubble, LocalMessageDialogueInfo info, bool isLast) { }

    protected void ActSetCellView(SceneObject bubble, LocalMessageDialogueInfo info, int row, bool type, bool reset)
    {
        AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.Friends_StoryDialogContinueSound);
        bubble.ActiveSelf = true;
        if (reset)
        {
            bubble.Parent!.Rect!.SetHeight(CELL_BASE_HEIGHT + SetViewDialogueText(bubble, info));
            SetContinueFunction(bubble);
        }

        SetView(bubble, info, reset);
        if (info.msgType == ChosenLine)
            return;

        if (type)
        {
            TypeLastDialogue(bubble, row);
            OnTypeMessageText(bubble, info);
        }
        else if (!CheckNextData(row))
        {
            OnLastMessageView(bubble, info);
        }
    }

    /// <summary>Fits the bubble to its text, and returns by how much it is higher than usual.</summary>
    private static int SetViewDialogueText(SceneObject bubble, LocalMessageDialogueInfo info)
    {
        var text = bubble.Need(Label);

        // The cats of the house have the names that the player has given them.
        string sentence = GameRule.Common.ReplaceCustomName(info.dialogue.sentence ?? "");
        if (CheckSingleLineText(text, sentence) > 1)
            return (int)text.Get<Text>()!.PreferredHeight - HeightOfOneLine;

        SetSingleFitableWidth(text, bubble.Need("Word"));
        return 0;
    }

    private void AddScrollItemView(LocalMessageDialogueInfo info, bool type)
    {
        if (makeCell == null)
            return;

        var cell = makeCell();
        cell.SetParent(scroll.Content, keepPlace: false);
        rows.Add(info);
        cells.Add(cell);
        rowInWork = cells.Count - 1;
        SetScrollItemView(rowInWork, type, reset: true);
    }

    private void SetCellView(SceneObject cell, int row, bool type, bool reset)
    {
        var bubbles = cell.Get<DialogueTableViewCell>()!;
        bubbles.HideAll();

        var info = rows[row];
        var speaker = CheckPlayerRole(info);
        if (speaker != XmlRoleSideType.SpecialEvent)
        {
            BeforeSetCellView(bubbles.BubbleFor(info.dialogue.uitype, speaker == XmlRoleSideType.Player), info, row, type, reset);
            return;
        }

        DoEvent(info);
        typedBubble = null;
        cell.Rect!.SetSize(default);
        if (!CheckNextData(row))
            OnLastMessageView(null, info);
    }

    private XmlRoleSideType CheckPlayerRole(LocalMessageDialogueInfo info)
    {
        string role = GetRoleIdByLastMessageOrginalSign(info.dialogue.role_side);
        if (role is XML_LABEL_ROLESIDE_SPECIAL_X or XML_LABEL_ROLESIDE_SPECIAL_Y)
            return XmlRoleSideType.SpecialEvent;

        return role.Length == 0 || IsPlayer(role) ? XmlRoleSideType.Player : XmlRoleSideType.Role;
    }

    // Types the last line. One without words counts as typed at once, or the story couldn't go on.
    private void TypeLastDialogue(SceneObject bubble, int row)
    {
        var label = bubble.Need(Label);
        var typing = label.GetOrAdd<TypewriterEffect>();
        typing.SetOnOnTypeWritterEnd(() =>
        {
            rowInWork = NoRow;
            typedRow = row;
            typedBubble = bubble;
            OnTypeMessageTextEnd(bubble, row, rowCount);
            typed?.Invoke(bubble, row, rowCount);
        });
        typing.TypeText(label.Get<Text>()!.Text);
    }

    /// <summary>Sets what a tap does: while a line is typed it shows the rest, otherwise the next line.</summary>
    private void SetContinueFunction(SceneObject bubble)
    {
        if (continueButton.Alive() == null)
            SetContinueButton(bubble.Parent!.Find("Button"));

        continueButton?.Clicked.Clear();
        continueButton.AddClickMethod(
            () =>
            {
                if (bubble.Find(Label)?.Get<TypewriterEffect>() is { IsTyping: true } typing)
                    typing.TypeEnd();
                else
                    CallBackNextData();
            },
            system: false);
    }
}
