using System.Collections;
using Dialog3D;
using Engine;
using LevelScene;
using QVFW;
using static Gloabal.ProConst.NotifyType;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>The layer over the board of a duel: both sides with their scores and gold, and the fan with the ways out.</summary>
public sealed class StallMatchPlayUIForm : LevelForm
{
    private const string Progress = "ScorePannel/Middle/Process/progressPanel/";
    private const float ProgressWidth = 684;
    private const float SlideTime = 0.7f, GoldPlace = -110;

    private long shownScore;

    public Action? NavigationReturnButtonAction { get; set; }

    public Action? MusicButtonAction { get; set; }

    public Action? SoundButtonAction { get; set; }

    public Action? CheatFinishButtonAction { get; set; }

    private SettingButtonsAnimate Fan => Part("Buttons").Get<SettingButtonsAnimate>()!;

    private TextAni userScoreText => Part(Progress + "LeftScore/ScoreText").Get<TextAni>()!;

    public void ShowView(StallMatchPlayData data)
    {
        var own = data.userInfo;
        var rival = data.playerInfo;
        Part("ScorePannel/Right/Image/Viewport/Image").Get<PlayerHeadImage>()!.SetItemData(rival);
        Part("ScorePannel/Left/Image/Viewport/Image").Get<PlayerHeadImage>()!.SetItemData(own);
        Object.Write(Progress + "RightScore/ScoreText", $"{rival.score}");
        Object.Write("HoldPlayerName/Text", $"第{rival.level}层");
        Object.Write("ScorePannel/Right/Gold/GoldText", MoneyCostOutput.ToText(rival.income));
        foreach (var (slot, item) in data.userPlan.All.Index())
        {
            Object.Write($"{Progress}progressBg/Left/Reqiure{slot + 1}/Image/Experience", $"{item.exp}");
        }
        SetProcess(0, 1);
        Run(DelayUpdateScoreText(own.score, 0));
    }

    /// <summary>The bar is half full when both scores are equal.</summary>
    public void SetProcess(int userScore, long totalScore) =>
        Part("Clip/progress").Rect!.SetWidth(ProgressWidth / totalScore * userScore);

    public IEnumerator DelayUpdateScoreText(int score, float delayTime)
    {
        if (delayTime > 0) yield return Wait.Seconds(delayTime);
        userScoreText.PlayAni(shownScore, score, delayTime);
        shownScore = score;
    }

    /// <summary>Coins fly from the rival to the player, and both amounts follow. The first time the two purses slide in.</summary>
    public void UpdateUserGold(long userGlod, long userGotGold, long playerGold, long playerLostGold)
    {
        SceneObject own = Part("ScorePannel/Left/Gold"), rival = Part("ScorePannel/Right/Gold");
        var (coins, delay) = own.ActiveSelf ? (5, 0f) : (15, SlideTime);
        foreach (var purse in (SceneObject[])[own, rival])
        {
            if (purse.ActiveSelf) continue;
            purse.ActiveSelf = true;
            purse.MoveYTo(GoldPlace, SlideTime).Ease(Ease.InSine);
        }
        rival.GetBelow<flymoneyM>()!.PlayFly(own.Part("Image").Position, 0.6f, coins, delay);
        rival.Part("GoldText").Get<TextAni>()!.PlayAni3(playerGold, playerLostGold, true, delay + 0.3f);
        own.Part("GoldText").Get<TextAni>()!.PlayAni3(userGlod, userGotGold, true, delay + 0.8f);
    }

    public void UpdateMusicState(bool isOn) => Part("MusicButton").Show("Off", !isOn);

    public void UpdateSoundState(bool isOn) => Part("SoundButton").Show("Off", !isOn);

    /// <summary>Does nothing: a tap anywhere already closes the fan of settings.</summary>
    public void ResetSettingButton() { }

    public override void OnReturnEvent()
    {
        Fan.Show(false);
        NavigationReturnButtonAction?.Invoke();
    }

    protected override void InitForm()
    {
        // No mask, as the board ignores a touch that the interface catches.
        StandAsPage(UIFormLucenyType.Pentrate, growsIn: false);
        Own<PlayReturnCommand>(COMMAND_PlayReturn);
        Own<NoStepCommand>(COMMAND_NoStep);
        Own(new StallMatchPlayDataProxy());
        Own(new PlayLevelServerDataProxy());
        Own(new NoStepDataProxy());
        Own(new StallMatchPlayUIFormMediator(this));
        Object.Show("CheatButton", SysConfig.CheatOn);
        ResolutionManager.OffsetUINotch(Part("NaviBar"));
    }

    protected override void RegisterComponent()
    {
        OnClick("SettingButton", ClickSound, () => Fan.Show(!Fan.IsOpen));
        OnClick("MusicButton", ClickSound, () => MusicButtonAction?.Invoke());
        OnClick("SoundButton", ClickSound, () => SoundButtonAction?.Invoke());
        OnClick("BackButton", CloseSound, OnReturnEvent);
        if (SysConfig.CheatOn) OnClick("CheatButton", OpenSound, () => CheatFinishButtonAction?.Invoke());
    }
}

public sealed class StallMatchPlayUIFormMediator(StallMatchPlayUIForm form) : LevelMediator<StallMatchPlayUIForm>(NAME, form)
{
    public new const string NAME = nameof(StallMatchPlayUIFormMediator);

    private const float ScoreDelay = 0.7f; // as long as the points fly

    private static StallMatchPlayData Duel => LevelProxies.Need<StallMatchPlayDataProxy>().StallMatchPlay_Data!;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_PlayLevel] = Show,
        [Gloabal.ProConst.Notify.COMMAND_PlayerData] = note =>
        {
            if (note is { Type: COMMAND_UpdateMusicOn, Body: bool hasMusic }) Form.UpdateMusicState(hasMusic);
            if (note is { Type: COMMAND_UpdateSoundOn, Body: bool hasSound }) Form.UpdateSoundState(hasSound);
        },
    };

    public override void OnRegister()
    {
        Form.MusicButtonAction = () => SendInstanceCommand<UpdateSoundCommand>(UpdateSoundCommand.MusicSwitch);
        Form.SoundButtonAction = () => SendInstanceCommand<UpdateSoundCommand>(UpdateSoundCommand.SoundSwitch);
        Form.CheatFinishButtonAction = () => SendCommand(COMMAND_FinishLevel, null, COMMAND_CheatFinishLevel);
        Form.NavigationReturnButtonAction = NavigationReturnButtonActionHandle;
        Form.UpdateMusicState(ProxyCollection.userProxy.data!.playerSetting.musicOn);
        Form.UpdateSoundState(ProxyCollection.userProxy.data.playerSetting.soundOn);
    }

    public override void OnRemove()
    {
        Form.MusicButtonAction = Form.SoundButtonAction = Form.CheatFinishButtonAction = Form.NavigationReturnButtonAction = null;
    }

    /// <summary>Before the first move nothing has been charged, so nothing needs asking.</summary>
    public void NavigationReturnButtonActionHandle()
    {
        // A duel that has ended is on its way to the settlement, and a win must not be thrown away.
        if (PlayLevelCommand.Board is { gameover: true }) return;
        if (Duel.hadMoved)
        {
            SendCommand(COMMAND_PlayReturn);
        }
        else
        {
            LevelScene.QuiteLevelCommand.Leave();
        }
    }

    private void Show(INotification note)
    {
        var own = Duel.userInfo;
        var rival = Duel.playerInfo;
        switch (note.Type)
        {
            case COMMAND_UpdateScore:
                Form.SetProcess(own.score, Duel.IsAhead ? (long)own.score + rival.score : 2L * rival.score);
                Form.Run(Form.DelayUpdateScoreText(own.score, ScoreDelay));
                break;
            case ProConst.NotifyType.COMMAND_UpdateGlod when Duel.IsAhead:
                Form.UpdateUserGold(
                    own.income - Duel.userGetGold, own.income, Duel.playerCurrentGold + Duel.userGetGold, Duel.playerCurrentGold);
                break;
            case ProConst.NotifyType.COMMAND_UpdateGlod:
                break;
            default:
                Form.ShowView((StallMatchPlayData)note.Body!);
                break;
        }
    }
}
