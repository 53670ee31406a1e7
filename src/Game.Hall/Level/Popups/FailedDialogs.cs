using System.Numerics;
using Engine;
using KVX;

/// <summary>The data for the report of a lost level.</summary>
public sealed class FailedInformation
{
    public int day;
    public List<VisitorInfomation> visitors = [];
    public string time = "";
    public string failedCause = "";
    public bool isShowSuggest; // another skill cat would suit the level better
    public string suggest = "";
    public string catId = "0";
    public string catName = "";
}

/// <summary>Advice for certain levels. No table contains any.</summary>
[Serializable]
public sealed class SuggestLevelInfoList
{
    public List<SuggestLevelInfo> datas = [];
}

[Serializable]
public sealed class SuggestLevelInfo
{
    public string level = "";
    public string suggestCatId = "";
    public string suggest = "";
}

/// <summary>The parts that all reports of lost levels share.</summary>
public abstract class BaseFailedDialog : GameSceneBaseDialog
{
    protected Button? ReplayButton => ButtonAt("ReplayButton");

    protected Button? CloseButton => ButtonAt("CloseButton");

    public override void OnReturn() => CloseButton?.Click();

    /// <summary>Shows the cat that helped, the time and the cause.</summary>
    protected void ShowOutcome(FailedInformation info)
    {
        if (Object.Find("CenterBar/Cat") is { } place
            && PlayGameFactory.GetAssetFactory().LoadPrefabResource("du/mao/ui/", info.catId) is { } cat)
        {
            cat.SetParent(place, keepPlace: false);
            cat.LocalScale = new Vector3(0.5f, 0.5f, 1);
            if (cat.Get<Image>() is { Source: var picture } image)
            {
                image.Source = picture.Replace("Cat/Sitting/", "Cat/Sulking/", StringComparison.Ordinal);
            }
        }
        SetText("CenterBar/FialedInfomation/Time", info.time);
        SetText("CenterBar/FialedInfomation/Cause", info.failedCause);
        SetText("CenterBar/FialedInfomation/CatName", info.catName);
    }

    protected void Show(string path, bool isShown) => Object.Find(path)?.ActiveSelf = isShown;
}

/// <summary>The report of a lost day: how far the player got, and what to try next.</summary>
public sealed class FailedGameDialogController : BaseFailedDialog
{
    public void InitDialog(FailedInformation info, Action? replayAction, Action? closeAction)
    {
        new DayFrameUtil(Object).SetDay(info.day);
        Object.Find("TopBar/VisitorInfomationWidget")?.Get<VisitorInfomationWidget>()?.InitVisitorInfomationBar(info.visitors);
        ShowOutcome(info);
        SetText("BottomBar/Text", info.suggest);
        Show("CenterBar/ImageNotSuggest", info.isShowSuggest);
        Show("BottomBar/ImageCat", info.isShowSuggest);
        Show("BottomBar/ImageSkill", !info.isShowSuggest);
        Bind(ReplayButton, replayAction);
        Bind(CloseButton, closeAction);
        OfferHelp(replayAction != null && GameRule.Friend.CanAskForHelp);
    }

    private void OfferHelp(bool isOffered)
    {
        Show("btn_askhelp", isOffered);
        // Asking a friend for help doesn't close the popup.
        if (isOffered) ButtonAt("btn_askhelp").AddClickMethod(AskForHelp);
        else if (ReplayButton?.Object.Rect is { } replay) replay.Offset = replay.Offset with { X = 0 };
    }

    private void AskForHelp()
    {
        var root = VantorFunction.FindRoot(Object);
        DialogManager.Instance.ShowWantHelpDialog().OnDismiss(() => root.ActiveSelf = true);
        root.ActiveSelf = false;
    }
}

/// <summary>The report of a lost challenge, or of a drink that wasn't learned.</summary>
public sealed class ChallengFailedGameDialogController : BaseFailedDialog
{
    public void InitDialog(FailedInformation info, Action? replayAction, Action? closeAction)
    {
        ShowOutcome(info);
        Show("CenterBar/ImageNotSuggest", false);
        Bind(ReplayButton, replayAction);
        Bind(CloseButton, closeAction, SoundAudioEnum.Dialog_CloseSound);
    }
}

/// <summary>The report of a lost lesson.</summary>
public sealed class TeachFailedGameDialogController : BaseFailedDialog
{
    public void ShowCause(string cause) => SetText("Panel/Cause", cause);

    public void InitDialog(Action? replayAction, Action? closeAction)
    {
        Bind(ReplayButton, replayAction);
        Bind(CloseButton, closeAction, SoundAudioEnum.Dialog_CloseSound);
    }
}

/// <summary>The report of a lost match. A match can't be restarted: both buttons leave.</summary>
public sealed class MatchFailedGameDialogController : BaseFailedDialog
{
    public void InitDialog(Action? replayAction, Action? closeAction)
    {
        Show("ReplayButton/replay", false);
        Show("ReplayButton/ok", true);
        Bind(ReplayButton, closeAction);
        Bind(CloseButton, closeAction, SoundAudioEnum.Dialog_CloseSound);
    }
}
