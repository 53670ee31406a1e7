using Engine;
using Review;
using static ClientDefine.Constant;
using static KVX.ResourceManager;

// The look of a bubble, which depends on the speaker and on whether it is the latest one.
public sealed partial class StoryDialogScrollTool
{
    private const float DesignWidth = 1080;
    private const float RoomOfLatest = 100;
    private const float SizeOfEarlier = 0.8f;

    private SceneObject? latest;

    /// <summary>The place of a bubble's speaker.</summary>
    public enum PeoplePositionType { Other, Shopper, One_Middle, Two_Left, Two_Right }

    /// <summary>Writes the speaker's name. Without a name the name plate is hidden.</summary>
    public void SetName(SceneObject? bubble, string roleId)
    {
        if (bubble?.Find("Word/name") is not { } plate)
            return;

        if (!names.TryGetValue(roleId, out string? name))
        {
            name = XML_LABEL_ROLESIDE_PLAYERS.GetValueOrDefault(roleId) ?? EditorCommon.GetRoleEditorDataByNo(roleId)?.name ?? "";
            names[roleId] = name = name.Trim();
        }

        plate.ActiveSelf = name.Length > 0;
        plate.Write("Text", name);
    }

    /// <summary>Gives the latest bubble more room in its cell, or takes it back.</summary>
    public void HeightenItemView(SceneObject bubble, bool heighten)
    {
        var cell = bubble.Parent!.Rect!;
        var rect = bubble.Rect!;
        float height = cell.SizeDelta.Y;
        cell.SetHeight(height + (heighten ? RoomOfLatest : -RoomOfLatest));
        if (!heighten)
            return;

        rect.SetAnchor(
            rect.AnchorMin.X switch { 0 => AnchorPresets.BottomLeft, 1 => AnchorPresets.BottomRight, _ => AnchorPresets.BottonCenter },
            0,
            height);
        rect.SetHeight(height);
    }

    /// <summary>Lets a bubble point at its speaker, or makes it one of the earlier bubbles.</summary>
    /// <param name="side">The label of the speaker in the dialogue.</param>
    public void ShowZoomView(SceneObject bubble, bool show, string? side)
    {
        var position = GetPositionType(GetRolePropertyId(side));
        ShowCellDialogueArrow(bubble, show, position);
        if (show)
            CheckCellMinWidth(bubble, position);

        ZoomText(bubble, show);
    }

    public void StartContinueButton(SceneObject bubble)
    {
        var mark = bubble.Need("Word/continue");
        mark.ActiveSelf = true;
        mark.Need("img").GetOrAdd<ContinueButton>().StartShake();
    }

    public void StopContinueButton(SceneObject bubble) => bubble.Need("Word/continue").ActiveSelf = false;

    /// <summary>Where a role stands. That depends on how many visitors have come.</summary>
    public PeoplePositionType GetPositionType(string roleId) => (placed.IndexOf(roleId), placed.Count) switch
    {
        ( < 0, _) => PeoplePositionType.Shopper,
        (_, 1) => PeoplePositionType.One_Middle,
        (0, 2) => PeoplePositionType.Two_Right,
        (_, 2) => PeoplePositionType.Two_Left,
        _ => PeoplePositionType.Other,
    };

    public void ShowCellDialogueArrow(SceneObject bubble, bool show, PeoplePositionType position)
    {
        if (bubble.Find("Word/arrow") is not { } arrow)
            return;

        arrow.ActiveSelf = show;
        float x = CalculateCellArrowPositionX(position);
        float wider = CalculateScreenDifference(position);
        if (show)
            arrow.Rect!.Offset = arrow.Rect.Offset with { X = position == PeoplePositionType.Shopper ? x - wider : x + wider };
    }

    /// <summary>Widens a short bubble, so that it reaches its speaker.</summary>
    public void CheckCellMinWidth(SceneObject bubble, PeoplePositionType position)
    {
        var word = bubble.Need("Word").Rect!;
        float least = CalculateCellMinWidth(position) + CalculateScreenDifference(position);
        if (word.SizeDelta.X < least)
            word.SizeDelta = word.SizeDelta with { X = least };
    }

    /// <summary>Makes an earlier bubble smaller, unless <paramref name="zoom"/> is set.</summary>
    public void ZoomText(SceneObject bubble, bool zoom)
    {
        if (!zoom)
            bubble.ScaleTo(SizeOfEarlier, 0.15f);
    }

    private static float CalculateCellArrowPositionX(PeoplePositionType position) => position switch
    {
        PeoplePositionType.Shopper => -180,
        PeoplePositionType.One_Middle => 330,
        PeoplePositionType.Two_Left => 150,
        PeoplePositionType.Two_Right => 530,
        _ => 0,
    };

    private static float CalculateCellMinWidth(PeoplePositionType position) => position switch
    {
        PeoplePositionType.Shopper => 280,
        PeoplePositionType.One_Middle => 430,
        PeoplePositionType.Two_Left => 250,
        PeoplePositionType.Two_Right => 630,
        _ => 0,
    };

    /// <summary>By how much the speakers stand further apart on a wide screen.</summary>
    private float CalculateScreenDifference(PeoplePositionType position) =>
        position == PeoplePositionType.Other ? 0 : (canvas.Width - DesignWidth) / 3;

    private void BringToFront(SceneObject bubble)
    {
        // The last bubble before a choice hasn't been put into the background yet.
        if (latest.Alive() is { } before && before != bubble)
            StepBack(before);

        latest = bubble;
        bubble.ScaleTo(1, 0.2f).From(0.85f).Ease(Ease.OutBack);
    }

    private void StepBack(SceneObject bubble)
    {
        if (latest == bubble)
            latest = null;

        ShowCellDialogueArrow(bubble, false, PeoplePositionType.Other);
        ZoomText(bubble, false);
        HeightenItemView(bubble, false);
    }

    /// <summary>A mark that moves up and down to show that the story goes on.</summary>
    public sealed partial class ContinueButton : Component
    {
        private const float Way = 10, Seconds = 0.4f;

        private Tween? bobbing;

        public void StartShake() => bobbing ??= Object.MoveYTo(Way, Seconds).Relative().Ease(Ease.OutQuad).Loop(mode: LoopMode.PingPong);
    }
}
