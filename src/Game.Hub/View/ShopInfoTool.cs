using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The panel with the shop's level, stars and score, which is also the way to the next level and to the other shops.</summary>
public sealed class ShopInfoTool
{
    private const string Folder = @"Davo3V\Textures\shop\";
    private const int LevelOfAnimation = 21;
    private const float FadeTime = 1;

    private readonly MainView view;
    private readonly SceneObject score;
    private readonly Text flyScoreText;
    private readonly Timeline flyAnimation;
    private readonly Text scoreText;
    private readonly SceneObject switchPanel;
    private readonly Button switchShop;
    private readonly Text level;
    private readonly Image img;
    private readonly Image starPanel;
    private readonly SceneObject animPanel;
    private readonly SceneObject clickAnimation;

    /// <summary>The score that the panel has shown last.</summary>
    private long mScore;

    private bool hasAppeared;

    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;

    public ShopInfoTool(MainView view)
    {
        this.view = view;
        var root = view.viewHolder.btnShopInfo.Object;
        score = root.Need("score");
        flyScoreText = score.Need<Text>("FlyText");
        flyAnimation = score.Need<Timeline>("animation");
        scoreText = score.Need<Text>("Text");
        switchPanel = score.Need("Switch");
        switchShop = switchPanel.Need<Button>("Button");
        level = root.Need<Text>("Panel/level");
        img = root.Need<Image>("Panel/icon");
        starPanel = root.Need<Image>("Panel/Star");
        animPanel = root.Need("Panel/AnimPanel");
        clickAnimation = animPanel.Need("click2");
        mScore = Calculate.GetShopScore();
        score.GetOrAdd<UIHide>().OnSwitch(OnScoreChange);
        ShowAnimPanel(true);
    }

    /// <summary>Levels go through four colours of stars, six levels each; every second one brings a star.</summary>
    public static (int Stars, int Colour) StarsOf(int level)
    {
        int round = (level - 1) % 24;
        return ((round % 6 / 2) + 1, (round / 6) + 1);
    }

    public void UpdateInfo()
    {
        int shopLevel = Player.Player_DataArchive!.shopLevel;
        level.Text = $"等级{shopLevel}";
        img.Picture = Load("shop" + (int)ShopUnlock.GetShopTypeByLevel(shopLevel));
        ShowStars(StarsOf(shopLevel));
        ShowWhetherReady();
        RedDot.CheckFunctionState(switchPanel, UnlockEntranceType.SwitchShop);
        InheritViewMediator.AddClickListener(switchShop, ToStreet);
    }

    /// <summary>Invites the player to tap the panel while the next level can be bought.</summary>
    public void ShowWhetherReady() => clickAnimation.ActiveSelf = CheckDot.IsShopCanUpgrade() == CheckDot.CanUpgrade;

    /// <summary>Shows or hides the hint that the panel can be tapped. Players of later levels don't need it.</summary>
    public void ShowAnimPanel(bool show) =>
        animPanel.ActiveSelf = show && Player.Player_DataArchive!.shopLevel < LevelOfAnimation;

    /// <summary>Called when the panel is covered or visible again. It then shows what the score has gained meanwhile.</summary>
    public void OnScoreChange(bool hide)
    {
        Engine.Log.Info($"UIHide switch hide:{hide}");
        if (hide)
        {
            Engine.Log.Info($"hide score:{mScore}");
            mScore = Player.Player_DataArchive!.shopScore;
            ShowGain(false);
            return;
        }

        long now = Calculate.GetShopScore();

        // A new shop gets its first furniture and staff before the player sees it.
        if (!hasAppeared)
            mScore = now;

        hasAppeared = true;
        Engine.Log.Info($"show old score:{mScore}");
        Engine.Log.Info($"show new score:{now}");
        if (now - mScore < 1)
        {
            scoreText.Text = $"{now}";
        }
        else
        {
            flyScoreText.Text = "+" + (now - mScore);
            ShowGain(true);
            flyAnimation.Replay();
            flyScoreText.Tint = flyScoreText.Tint.WithAlpha(byte.MaxValue);
            flyScoreText.FadeTo(0, FadeTime).After(FadeTime);
            scoreText.Object.GetOrAdd<TextAni>().PlayAni3(mScore, now, inShort: false, wait: -1);
        }

        mScore = now;
    }

    /// <summary>
    /// Leaves out what the score has gained so far. A guide may hide a new level's gain until the first table stands, whose card has
    /// promised less.
    /// </summary>
    public void BeginFurnishing() => mScore = Calculate.GetShopScore();

    private static Picture? Load(string name) => GameFactory.GetAssetFactory().LoadSpriteResource(Folder, name);

    private void ShowGain(bool show) => flyScoreText.Object.ActiveSelf = flyAnimation.Object.ActiveSelf = show;

    private void ShowStars((int Stars, int Colour) shown)
    {
        starPanel.Picture = Load("starPanelBg" + shown.Colour);
        var picture = Load("stone" + shown.Colour);
        foreach (var (i, place) in starPanel.Object.Children.Index())
        {
            if (place.Find("Image") is not { } star)
                continue;

            star.ActiveSelf = i < shown.Stars;
            star.Get<Image>()?.Picture = picture;
        }
    }

    private void ToStreet()
    {
        view.ShowSwitchCamera(true);
        MainView.sceneViewHolder.cafe?.SwitchCamera();
        KVX.MessageCenter.SendMessage<SwitchShopMediator>(SwitchShopMediator.MsgKey.ShowUIPanel, true);
    }
}
