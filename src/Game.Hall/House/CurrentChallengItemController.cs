using Engine;
using ZodiziHouseScene;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A drink of the shop's level, with a button that starts the level in which it is learned.</summary>
public sealed class CurrentChallengItemController : ChallengItemController
{
    private string zodiziId = "";
    private bool isKeep;
    private bool isAgain;
    private ScrollRectVertical? mScrollRectVertical;

    /// <summary>Saves the scroll position of the list.</summary>
    public delegate void ScrollRectVertical();

    /// <param name="isKeep">Whether the drink's level was begun and not finished.</param>
    /// <param name="isAgain">Whether the drink is learned already.</param>
    public void InitData(string zodiziId, bool isKeep, bool isAgain)
    {
        this.zodiziId = zodiziId;
        this.isKeep = isKeep;
        this.isAgain = isAgain;
        SetPicture();
    }

    public void SetPicture()
    {
        InitData(zodiziId);
        Panel.Draw("typePanel/type", GameStore.LoadZodiziPicture2(zodiziId));
        Panel.Need("Button/keepPanel").ActiveSelf = isKeep;
        Panel.Need("Button/againPanel").ActiveSelf = !isKeep && isAgain;
        Panel.Need("Button/goPanel").ActiveSelf = !isKeep && !isAgain;
    }

    /// <summary>Runs before the level is asked for.</summary>
    public void SetScrollRectVertical(ScrollRectVertical callback) => mScrollRectVertical = callback;

    public void ChallengClick()
    {
        if (!isKeep && !isAgain && !MainViewMediator.CheckPower(GameController.PowerOf(GameTypeEnum.UnlockZodiziLevel)))
            return;

        mScrollRectVertical?.Invoke();
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_ZODIZI_LEVEL, zodiziId);
    }

    protected override void Created() => Panel.Need<Button>("Button").AddClickMethod(ChallengClick);
}
