using ClientDefine.Editor;
using Engine;
using StoryScene;
using static KVX.ResourceManager;

/// <summary>Ties the chat of a story to its figures: who speaks comes in, talks, shows a face, and has the bubble point at them.</summary>
public sealed class StoryDialogScrollTool(ScrollView scroll, Template cellTemplate, BranchSelection selection, StoryVisitorsController visitors)
    : DialogueScrollTool(scroll, cellTemplate, selection)
{
    private DialogueTableViewCell? latest;

    /// <summary>Places the roles that are there from the start.</summary>
    public void SetRole(string storyId)
    {
        string[] roles = ThisFunction.SplitComma(EditorCommon.GetStoryEditorDataByNo(storyId)?.GetAllJoinedRoles());
        string[] atBar = Array.FindAll(roles, role => GameRule.Common.IsRoleAppearOnGameBar(storyId, role));
        if (atBar.Length == roles.Length) visitors.ReversePosition();
        foreach (string role in atBar)
        {
            if (TryPlace(role)) visitors.Move(role);
        }
    }

    protected override void DoEvent(string sentence)
    {
        switch (sentence.Trim().Split(':'))
        {
            case ["g", "1", var dish, ..]:
                visitors.AnimGiftShow(true, dish);
                break;
            case ["g", "2", ..]:
                visitors.AnimGiftShow(false, "");
                break;
            case ["z", var roles, ..]:
                visitors.AnimLeaves(ThisFunction.SplitComma(roles));
                break;
        }
    }

    protected override void BeforeSetCellView(string roleId, Action show)
    {
        if (TryPlace(roleId)) visitors.AnimMove(roleId, show);
        else show();
    }

    protected override void SetView(DialogueTableViewCell cell, ChapterDialogue line, string roleId)
    {
        latest?.StepBack();
        latest = cell;
        cell.SetName(ClientDefine.Constant.XML_LABEL_ROLESIDE_PLAYERS.GetValueOrDefault(roleId) ?? EditorCommon.GetRoleEditorDataByNo(roleId)?.name ?? "");
        cell.PointAt(visitors.DistanceFromEdge(roleId));
        visitors.ShowSpeak(roleId);
        foreach (string entry in ThisFunction.SplitComma(line.emotion))
        {
            if (entry.Split(':') is [var role, var emotion]) visitors.ShowEmotion(role, emotion);
        }
    }

    protected override void OnTypeMessageTextEnd() => latest!.ShowContinue(true);

    protected override void BeforeUpdateNextData() => latest!.ShowContinue(false);

    private bool TryPlace(string roleId) => !IsPlayer(roleId) && visitors.CreateCustomer(roleId);
}
