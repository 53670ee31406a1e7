using System.Collections;
using Dialog3D;
using Engine;
using LevelScene;
using QVFW;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>The layer over the board of a duel: both sides with their scores and gold, and the fan with the ways out.</summary>
public sealed partial class StallMatchPlayUIForm : LevelForm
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
            Object.Write($"{Progress}progressBg/Left/Reqiure{slot + 1}/Image/Experience", $"{item.exp}");

        SetProcess(0, 1);
        Run(DelayUpdateScoreText(own.score, 0));
    }

    /// <summary>The bar is half full when both scores are equal.</summary>
    public void SetProcess(int userScore, long totalScore) =>
        Part("Clip/progress").Rect!.SetWidth(ProgressWidth / totalScore * userScore);

    public IEnumerator DelayUpdateScoreText(int score, float delayTime)
    {
        if (delayTime > 0)
            yield return Wait.Seconds(delayTime);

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
            if (purse.ActiveSelf)
                continue;

            purse.ActiveSelf = true;
            purse.MoveYTo(GoldPlace, SlideTime).Ease(Ease.InSine);
        }

        rival.GetBelow<flymoneyM>()!.PlayFly(own.Part("Image").Position, 0.6f, coins, delay);
        rival.Part("GoldText").Get<TextAni>()!.PlayAni3(playerGold, playerLostGold, inShort: true, delay + 0.3f);
        own.Part("GoldText").Get<TextAni>()!.PlayAni3(userGlod, userGotGold, inShort: true, delay + 0.8f);
    }

    public void UpdateMusicState(bool isOn) => Part("MusicButton").Show("Off", !isOn);

    public void UpdateSoundState(bool isOn) => Part("SoundButton").Show("Off", !isOn);

    /// <summary>The back key closes the fan first. Whoever opened it only for the sound wants to go on playing.</summary>
    public override void OnReturnEvent()
    {
        if (Fan.IsOpen)
            Fan.Show(false);
        else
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
        OnClick("BackButton", CloseSound, () =>
        {
            Fan.Show(false);
            NavigationReturnButtonAction?.Invoke();
        });
        if (SysConfig.CheatOn)
            OnClick("CheatButton", OpenSound, () => CheatFinishButtonAction?.Invoke());
    }
}
