using Gloabal;
using KVX;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>
/// The mode in which the player places toys. Until they confirm, everything else in the yard stands still and takes no taps.
/// </summary>
public sealed class ToyPlacingMode(MainView view, YardGroundTool ground, ICatDirector? cats)
{
    public YardSettingScrollTool Bar { get; } = new(view);

    private MainView.Yard Ui => view.viewHolder.yard;

    public void Init()
    {
        ShowToyPutting(false);
        ShowPuttingLayoutState(showInit: true);
    }

    public void OnClick_Set()
    {
        if (Ui.bottomPutting.ActiveSelf)
            return;

        ShowToyPutting(true);
        view.MoveDownCamera(true);
        ChatLine.Show(false);
        ShowPuttingLayoutState(showInit: true);
        cats?.Clear(guestsReturn: true);
        Bar.LoadScrollData();
        ground.EnableGroundCollider(true);
        Davo3V4GuideCommand.CheckGuideWithTask(Davo3V4GuideCommand.CatToyDialog);
    }

    /// <summary>Keeps all toys where they stand and ends the mode, unless one stands on another.</summary>
    public void OnClick_SetOk()
    {
        if (!Ui.bottomPutting.ActiveSelf || !ground.Toy.CanBeSave())
            return;

        Bar.EnableOtherSettingClick(true);
        ground.Toy.DisableIndicatorClick();
        ShowToyPutting(false);
        view.MoveDownCamera(false);
        ChatLine.Show(true);
        ground.Toy.SavePosition();
        KVX.Rule.Task.MakeStatistics(TaskType.Put_Toy, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Owned_Toy_Used, 1);
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.CatToy);
        cats?.Fill(guestsReturn: true);
        ground.EnableGroundCollider(false);
    }

    private void ShowToyPutting(bool show)
    {
        view.ShowToyPuttingUI(show);
        ground.Toy.Show(show);
        ground.Cat.HideAll(show);
        ground.EnablAllClick(!show, -1);

        if (show)
            ground.Basin.StopConsumeTimer();
        else
            ground.Basin.StartConsumeTimer();

        ChatLine.Show(!show);
        DragCameraScript.Enable_SwitchGround = !show;
    }

    private void ShowPuttingLayoutState(bool showInit)
    {
        Ui.puttingBarInit.ActiveSelf = false;
        Ui.puttingBarContent.ActiveSelf = true;
        Ui.puttingBarEmpty.ActiveSelf = !showInit;
    }
}
