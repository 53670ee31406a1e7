using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>Shows for a moment that an income rose. It takes no touches.</summary>
public sealed class IncomeChangeUIForm : BaseDialog<IncomeChangeUIFormMediator>
{
    private const float ShownFor = 3;

    public profitup profitup { get; set; } = null!;

    /// <summary>Called once when the form ends.</summary>
    [NotASetting]
    public Action? CloseAction { get; set; }

    protected override void OnDialogStart()
    {
        CurrentUIType.UIForms_Type = UIFormType.Middle;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Pentrate;
        CurrentUIType.IsAnimate = false;
        CurrentUIType.AutoDestroySecondTime = ShownFor;
    }

    protected override void OnDialogDestroy()
    {
        var ended = CloseAction;
        CloseAction = null;
        ended?.Invoke();
    }
}

public sealed class IncomeChangeUIFormMediator : BaseDialogMediator<IncomeChangeUIForm>
{
    private const int SecondsPerMinute = 60;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        // It takes no touches, so the back key belongs to what lies below.
        _mWinTool.Release(this);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.IncomeChange);
        PlayProfitup((Davo3VScene.OwnedIncomeRecordData)data);
    }

    /// <summary>Does nothing, as the form closes by itself.</summary>
    public override void Dismiss() { }

    /// <summary>Incomes are stored per second and shown per minute.</summary>
    public void PlayProfitup(Davo3VScene.OwnedIncomeRecordData income) => view.profitup.Play(
        income.newValue * SecondsPerMinute, (income.newValue - income.oldValue) * SecondsPerMinute, income.type, 0);
}

/// <summary>Unlocks the features of the shop's level and announces them.</summary>
public sealed class ShopUnlockCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var unlocked = KVX.Rule.ShopUnlock.CheckUnlock((bool)notification.Body!);
        if (unlocked.Count > 0)
        {
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.ShopUnlock, unlocked);
        }
    }
}
