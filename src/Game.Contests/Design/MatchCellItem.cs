using Engine;
using QVFW;
using static LevelScene.TemplateParts;
using static RareviZudiriMatchScene.ProConst.MessageName;
using static RareviZudiriMatchScene.ProConst.MessageType;

namespace RareviZudiriMatchScene;

/// <summary>A design with its phase.</summary>
public sealed class MatchCellItem : PrizeItem
{
    private JoinedPartsData? curItemData;
    private Countdown? leftSeconds;

    protected override bool HidesEmptySlots => false;

    public void SetItemData(JoinedPartsData part)
    {
        curItemData = part;
        leftSeconds = new Countdown(part.date1, part.date2, part.Told);
        bool isOpen = part.types > DesignPhase.Over;
        Object.Write("Title", part.labels ?? "");
        Object.Write("des", part.contents ?? "");
        Object.Show("BtnMine", isOpen);
        Object.Show("BtnResult", !isOpen);
        Object.Show("TimeTitle", isOpen);
        Object.Show("reddot", part.reward != "1");
        Object.Write("BtnMine/Text", part.types == DesignPhase.Design ? "修改作品" : "查看作品");
        Object.ShowGround(part.maketype);
        ShowLeftTime();
    }

    /// <param name="button">0 looks at the design, 1 at its result.</param>
    public void ButtonOnClick(int button) =>
        SendMessage(MESSAGE_ItemButtonClick, button == 0 ? MESSAGE_ShowMyDesign : MESSAGE_ShowMatchResult, curItemData);

    protected override void RegisterComponent()
    {
        RegisterGameObjectEvent("BtnMine", PointerKinds.Click, _ => ButtonOnClick(0), SoundAudio3DEnum.System_ClickSound);
        RegisterGameObjectEvent("BtnResult", PointerKinds.Click, _ => ButtonOnClick(1), SoundAudio3DEnum.System_ClickSound);
    }

    protected override void Tick()
    {
        if (leftSeconds?.HasMoved() == true)
            ShowLeftTime();
    }

    private void ShowLeftTime()
    {
        if (DesignPhase.Next(curItemData!.types, "结果发布：") is { } next)
        {
            Object.Write("TimeTitle", next);
            Object.Write("Time", leftSeconds!.Text);
        }
        else if (curItemData.types == DesignPhase.Over)
        {
            Object.Write("Time", "比赛已结束");
        }
    }
}
