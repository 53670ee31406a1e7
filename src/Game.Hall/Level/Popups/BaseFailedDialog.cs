using System.Numerics;
using Engine;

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
                image.Source = picture.Replace("Cat/Sitting/", "Cat/Napping/", StringComparison.Ordinal);
        }

        SetText("CenterBar/FialedInfomation/Time", info.time);
        SetText("CenterBar/FialedInfomation/Cause", info.failedCause);
        SetText("CenterBar/FialedInfomation/CatName", info.catName.Length > 0 ? info.catName : "在打盹");
    }

    /// <summary>Without the power for another try the button leads to the house, which offers some.</summary>
    protected void BindReplay(Action? replay)
    {
        Bind(ReplayButton, replay);
        if (GameController.Instance.LacksPowerToRestart)
            SetText("ReplayButton/label", "补充体力");
    }

    protected void Show(string path, bool isShown) => Object.Find(path)?.ActiveSelf = isShown;
}

/// <summary>The report of a lost challenge, or of a drink that wasn't learned.</summary>
public sealed class ChallengFailedGameDialogController : BaseFailedDialog
{
    public void InitDialog(FailedInformation info, Action? replayAction, Action? closeAction)
    {
        ShowOutcome(info);
        Show("CenterBar/ImageNotSuggest", false);
        BindReplay(replayAction);
        Bind(CloseButton, closeAction, SoundAudioEnum.Dialog_CloseSound);
    }
}

/// <summary>The report of a lost lesson.</summary>
public sealed class TeachFailedGameDialogController : BaseFailedDialog
{
    public void ShowCause(string cause) => SetText("Panel/Cause", cause);

    public void InitDialog(Action? replayAction, Action? closeAction)
    {
        BindReplay(replayAction);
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
