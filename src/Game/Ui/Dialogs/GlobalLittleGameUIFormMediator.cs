using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

public sealed class GlobalLittleGameCloseCommand : LoggedCommand
{
    protected override void Run(INotification notification) => SendInstanceCommand<CloseDialogCommand>(GlobalLittleGameUIForm.FormName);
}

/// <summary>Connects the result of a small game with what its buttons do.</summary>
public sealed class GlobalLittleGameUIFormMediator : BaseDialogMediator<GlobalLittleGameUIForm>
{
    public const string Close_GlbLittleGameMessage = "Close_GlbLittleGameMessage";

    private GlobalLittleGameViewData viewData = new();

    public override Dictionary<string, Type> ListCommand() => new() { [Close_GlbLittleGameMessage] = typeof(GlobalLittleGameCloseCommand) };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        InitData((GlobalLittleGameViewData)data);
        Bind(view.btnClose, () => Close(viewData.closeAction));
        Bind(view.btnConfrim, () => GoOn(viewData.confirmAction));
        Bind(view.BtnLeft, () => Close(viewData.leftAction));
        Bind(view.BtnRight, () => GoOn(viewData.rightAction));
    }

    public void InitData(GlobalLittleGameViewData data)
    {
        viewData = data;
        view.Show(data);
    }

    /// <summary>Goes on once the tickets for the next game have flown off.</summary>
    public void DelayClose() => view.DelayClose(() => Close(viewData.confirmAction));

    public override void Dismiss() => Close(viewData is { cost: > 0, closeAction: { } leave } ? leave : viewData.confirmAction);

    private void Bind(Button button, Action action) => view.AddClickEvent(button, action, SoundAudio3DEnum.Dialog_Close);

    private void GoOn(Action? action)
    {
        if (viewData.restart)
            DelayClose();
        else
            Close(action);
    }

    private void Close(Action? then)
    {
        if (view.isPlaying)
            return;

        SendCommand(Close_GlbLittleGameMessage, viewData);
        then?.Invoke();
    }
}
